import { loadEnv, type Plugin } from 'vite'

/** A constant of the build and no setting, so that what stands behind it is not even in the files of another build. */
export const localBackendFlag = (): Plugin => ({
  name: 'local-backend-flag',
  config: (_config, { mode }) => ({
    define: { __FOR_LOCAL_BACKEND__: !loadEnv(mode, process.cwd()).VITE_API_BASE_URL },
  }),
})
