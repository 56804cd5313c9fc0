import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'
import { zipSync } from 'fflate'

/** Packs a build into a file with which phones update the app's pages without a new installation. */
export function packBuild(folder, file) {
  const paths = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => join(entry.parentPath, entry.name))
  const nameOf = path => relative(folder, path).replaceAll(sep, '/')
  writeFileSync(file, zipSync(Object.fromEntries(paths.map(path => [nameOf(path), readFileSync(path)]))))
}
