interface ShellBridge {
  isNativePlatform: () => boolean
  getPlatform: () => string
  convertFileSrc: (path: string) => string
}

/**
 * The bridge that the phone shell puts into the window before the app loads. Undefined in a browser, even if
 * Capacitor's packages have put a substitute there.
 */
export const shell = (): ShellBridge | undefined => {
  const bridge = (globalThis as { Capacitor?: ShellBridge }).Capacitor
  return bridge?.isNativePlatform() ? bridge : undefined
}
