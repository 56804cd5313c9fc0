/*
 * Declares the types of need.mjs for the TypeScript scripts that import it.
 */
import type { SpawnSyncOptions } from 'node:child_process'

export function run(command: string, args: readonly string[], options?: SpawnSyncOptions): boolean
export function needPackages(): void
export function needBrowser(): string
