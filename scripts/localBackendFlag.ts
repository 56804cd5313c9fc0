import { loadEnv, type Plugin } from 'vite'

/**
 * Makes `__FOR_LOCAL_BACKEND__` a constant of the build. So a build for a park does not even contain the code that only
 * the local backend needs.
 */
export const localBackendFlag = (): Plugin => ({
  name: 'local-backend-flag',
  config: (_config, { mode }) => ({
    define: { __FOR_LOCAL_BACKEND__: !loadEnv(mode, process.cwd()).VITE_API_BASE_URL },
  }),
})
