/** What the backend answers; everything else on its port belongs to the app. */
export const backendPaths = /^\/(customer|userapi|parking-api|files|office|sandbox)([/?]|$)/
