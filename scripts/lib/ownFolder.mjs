import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { resolve } from 'node:path'

/**
 * Makes a folder for this run alone, since other runs may use the same work tree at the same time. The folder is
 * deleted when the run ends.
 */
export function ownFolder() {
  mkdirSync('.cache/runs', { recursive: true })
  const folder = resolve(mkdtempSync('.cache/runs/run-'))
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1))
  return folder
}
