import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { newId } from './ids'
import { drawPicture, isPictureKind } from './pictures'
import { stateFolder } from './store'

const types: Record<string, string> = {
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  mp4: 'video/mp4',
  webm: 'video/webm',
  mov: 'video/quicktime',
  pdf: 'application/pdf',
}

const memory = new Map<string, Uint8Array>()
const folder = stateFolder && join(stateFolder, 'upload')

/** Stores an uploaded file, and returns its path and name as the app expects them after an upload. */
export async function storeFile(file: File) {
  const suffix = /\.([a-z\d]{1,8})$/i.exec(file.name)?.[1].toLowerCase() ?? 'bin'
  const name = `${newId()}.${suffix}`
  const bytes = new Uint8Array(await file.arrayBuffer())
  if (folder) {
    mkdirSync(folder, { recursive: true })
    writeFileSync(join(folder, name), bytes)
  } else memory.set(name, bytes)
  const normalUrl = `upload/${name}`
  const isPicture = types[suffix]?.startsWith('image/')
  return { normalUrl, ...(isPicture && { thumbUrl: normalUrl }), suffix, name: file.name }
}

function readUpload(name: string) {
  const path = folder && join(folder, name)
  return path && existsSync(path) ? new Uint8Array(readFileSync(path)) : memory.get(name)
}

function readFilm(name: string) {
  const own = /^[a-z-]+$/.test(name) && new URL(`./films/${name}.webm`, import.meta.url)
  return readFileSync(own && existsSync(own) ? own : new URL('./film.webm', import.meta.url))
}

interface ReadFile {
  type: string
  bytes: Uint8Array<ArrayBuffer>
}

/**
 * The file at the address `/files/<path>`: an upload, a drawn picture, a film, or zeros in place of an app package.
 * `undefined` if there is no such file.
 */
export function readFile(path: string): ReadFile | undefined {
  const [, folderName, name, suffix] = /^(picture\/[a-z]+|upload|video|package)\/([^/]+)\.([a-z\d]+)$/.exec(path) ?? []
  if (!name) return undefined
  const file = (bytes: Uint8Array | undefined) =>
    bytes && { type: types[suffix] ?? 'application/octet-stream', bytes: new Uint8Array(bytes) }
  const kind = folderName.replace('picture/', '')
  switch (folderName) {
    case 'upload':
      return /^\d+$/.test(name) ? file(readUpload(`${name}.${suffix}`)) : undefined
    case 'video':
      return file(readFilm(name))
    case 'package':
      return file(new Uint8Array(2_000_000))
    default:
      // A drawing is always SVG, even if its path ends in ".png". The sample attachment of a room booking has such a
      // path, since the app's upload field does not treat ".svg" files as pictures.
      return isPictureKind(kind)
        ? { type: types.svg, bytes: new TextEncoder().encode(drawPicture(kind, name)) }
        : undefined
  }
}
