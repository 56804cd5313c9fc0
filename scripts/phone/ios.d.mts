export function editIos(about: { version: string; versionCode: number }): void
