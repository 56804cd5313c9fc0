import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { drawPicture, type PictureKind } from './pictures'
import { newId } from './ids'
import { stateFolder } from './store'

const types: Record<string, string> = {
  svg: 'image/svg+xml', png: 'image/png', jpg: 'image/jpeg', jpeg: 'image/jpeg', gif: 'image/gif', webp: 'image/webp',
  mp4: 'video/mp4', webm: 'video/webm', mov: 'video/quicktime', pdf: 'application/pdf',
}

const memory = new Map<string, Uint8Array>()
const folder = stateFolder && join(stateFolder, 'upload')

/** Keeps an uploaded file and answers where. */
export async function storeFile(file: File) {
  const suffix = /\.([a-z\d]{1,8})$/i.exec(file.name)?.[1].toLowerCase()
    ?? Object.keys(types).find(name => types[name] === file.type) ?? 'bin'
  const name = `${newId()}.${suffix}`
  const bytes = new Uint8Array(await file.arrayBuffer())
  if (folder) {
    mkdirSync(folder, { recursive: true })
    writeFileSync(join(folder, name), bytes)
  } else memory.set(name, bytes)
  return { normalUrl: `upload/${name}`, thumbUrl: `upload/${name}`, suffix, name: file.name }
}

function readUpload(name: string) {
  const path = folder && join(folder, name)
  return path && existsSync(path) ? new Uint8Array(readFileSync(path)) : memory.get(name)
}

/** The stored or drawn file at a path below the file base address. */
export function readFile(path: string): { type: string; bytes: Uint8Array<ArrayBuffer> } | undefined {
  const [, kind, name] = /^picture\/([a-z]+)\/([^/]+)\.svg$/.exec(path) ?? []
  if (name) return { type: types.svg, bytes: new TextEncoder().encode(drawPicture(kind as PictureKind, name)) }
  const [, upload, suffix] = /^upload\/(\d+\.([a-z\d]+))$/.exec(path) ?? []
  const bytes = upload && readUpload(upload)
  return bytes ? { type: types[suffix] ?? 'application/octet-stream', bytes: new Uint8Array(bytes) } : undefined
}
