import { loadEnv, type Plugin } from 'vite'

/**
 * Makes `__FOR_LOCAL_BACKEND__` a constant of the build, not a setting: a build for a park thus lacks the code behind
 * it.
 */
export const localBackendFlag = (): Plugin => ({
  name: 'local-backend-flag',
  config: (_config, { mode }) => ({
    define: { __FOR_LOCAL_BACKEND__: !loadEnv(mode, process.cwd()).VITE_API_BASE_URL },
  }),
})
