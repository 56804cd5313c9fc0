import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { resolve } from 'node:path'

/** A folder for this run alone, gone when it ends: several runs may share the tree. */
export function ownFolder() {
  mkdirSync('.cache/runs', { recursive: true })
  const folder = resolve(mkdtempSync('.cache/runs/run-'))
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1))
  return folder
}
