/** The paths that the local backend answers. All others on its port belong to the app. */
export const backendPaths = /^\/(customer|userapi|parking-api|files|office|sandbox)([/?]|$)/
