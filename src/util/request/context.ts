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

/** Everything that the request client needs from the rest of the app. */
interface RequestContext {
  session(): SessionValues
  device(): DeviceValues
  /** Reads the device data; awaited before a request while there is no `deviceId`. */
  initDeviced(): Promise<unknown>
  apiBaseUrl(): string
  /**
   * The address that somebody has entered on the page `login/proxy-base-url` to replace `apiBaseUrl`; empty for none.
   */
  proxyUrl(): string
  toast(text: string): void
  /** Remembers the page on top. Returns a function that tells whether the user is still there. */
  stayingHere(): () => boolean
  /**
   * The request that tests whether a login is still valid: it loads the user's menus, as each sign-in does. Undefined
   * while the user's area is not known, since the request must name it.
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
