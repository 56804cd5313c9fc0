interface ShellBridge {
  isNativePlatform: () => boolean
  getPlatform: () => string
  convertFileSrc: (path: string) => string
}

/** The phone shell puts its bridge into the window before the app loads; a browser has none. */
export const shell = (): ShellBridge | undefined => {
  const bridge = (globalThis as { Capacitor?: ShellBridge }).Capacitor
  return bridge?.isNativePlatform() ? bridge : undefined
}
