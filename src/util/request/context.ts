export interface SessionValues {
  token: string
  md5UserId: string
  areaid: string
  tenantid: string
}

interface DeviceValues {
  /** "1" Android, "2" iOS, "5" any other. */
  deviceType: string
  deviceId: string
  deviceSessionId: string
}

/** Everything the request layer needs from the rest of the app. */
interface RequestContext {
  session(): SessionValues
  device(): DeviceValues
  /** Reads the device data; awaited before a request while there is no `deviceId`. */
  initDeviced(): Promise<unknown>
  apiBaseUrl(): string
  /** Replaces the API base while it is not empty. */
  proxyUrl(): string
  toast(text: string): void
  /**
   * The request of every sign-in that any park answers and that changes nothing: its answer tells whether a login stands.
   * Undefined while the user's area is not known.
   */
  loginQuestion(): { path: string; query: object } | undefined
  /** Drops the token, in memory and in storage, before it returns. */
  endLogin(): void
  openLogin(): Promise<unknown>
}

let installed: RequestContext | undefined

export function installRequestLayer(context: RequestContext) {
  installed = context
}

export function requestContext(): RequestContext {
  if (!installed) throw new Error('installRequestLayer must run before the first request')
  return installed
}
