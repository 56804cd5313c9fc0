/**
 * Types the packing function for TypeScript callers; it returns nothing.
 */
export function packBuild(folder: string, file: string): void
