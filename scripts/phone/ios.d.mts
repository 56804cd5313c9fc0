/**
 * Brings the `ios` project up to date, which Capacitor must have made before.
 */
export function editIos(about: { appId: string; appName: string; version: string; versionCode: number }): void
