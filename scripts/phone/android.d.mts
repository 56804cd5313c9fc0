/**
 * Brings the `android` project up to date, which Capacitor must have made before.
 */
export function editAndroid(about: { appId: string; appName: string; version: string; versionCode: number }): void
