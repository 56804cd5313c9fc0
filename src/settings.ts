const env = import.meta.env

/** Everything that differs between deployments, read when the app is built; the defaults suit the local backend. */
export const settings = {
  /** Address of the customer API, or a path on the app's own host. */
  apiBaseUrl: env.VITE_API_BASE_URL ?? '/customer',
} as const
