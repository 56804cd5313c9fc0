export function editAndroid(about: { version: string; versionCode: number }): void
