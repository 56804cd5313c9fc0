/**
 * Declares the folder maker for TypeScript callers; the path it returns is absolute.
 */
export function ownFolder(): string
