/**
 * Types the checks of a park's settings, which map names to raw text; an empty list means that
 * nothing was found.
 */
type Settings = Record<string, string>

export function identityOf(settings: Settings): { VITE_APP_ID: string; VITE_APP_NAME: string }
export function faultsOf(settings: Settings, about?: { isForPhones?: boolean; signer?: string | Buffer }): string[]
export function doubtsOf(settings: Settings): string[]
