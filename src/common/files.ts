import { readJson } from './json'

/** A stored file. Other fields that the backend has sent with it are kept, too, so that a form can send them back. */
export interface StoredFile {
  url: string
  name?: string
  suffix?: string
  thumbUrl?: string
  compressUrl?: string
  type?: string
  /** Another field in which a record may hold the path. `storedFiles` copies it to `url`, so read only `url`. */
  normalUrl?: string
  /** "image" or "video". Not every file has it; the ending of `url` then tells the kind. */
  fileType?: string
}

type StoredEntry = Partial<StoredFile> & {
  mediaUrl?: string
  mediaThumbnail?: string
  mediaSuffix?: string
  mediaType?: number | string
}

const absolute = /^(?:https?:|data:|blob:)/i

/**
 * Returns the files of a record's field. The field may hold a list, the JSON text of a list, or paths joined by ",". If
 * it is unreadable, there are no files.
 */
export function storedFiles(value: unknown): StoredFile[] {
  const entries = typeof value === 'string' ? readText(value.trim()) : value
  if (!entries) return []
  return (Array.isArray(entries) ? entries : [entries]).flatMap(readEntry)
}

function readText(text: string): unknown {
  if (text === 'null' || text === 'undefined') return undefined
  if (absolute.test(text)) return text
  if (!/^[[{"]/.test(text)) return text.split(',')
  return readJson(text)
}

function readEntry(entry: unknown): StoredFile[] {
  if (typeof entry === 'string') return entry.trim() ? [{ url: entry.trim() }] : []
  if (!entry || typeof entry !== 'object') return []
  const stored = entry as StoredEntry
  const url = stored.normalUrl || stored.url || stored.mediaUrl
  if (typeof url !== 'string' || !url) return []
  if (!stored.mediaUrl) return [{ ...stored, url }]
  return [
    {
      ...stored,
      url,
      suffix: stored.mediaSuffix,
      thumbUrl: stored.mediaThumbnail,
      type: Number(stored.mediaType) === 2 ? 'video' : 'img',
    },
  ]
}

/**
 * The file of a portrait, in a list. The list is empty if the record holds a full web address in place of a path on the
 * park's file server: loading it would tell another server who looks at the page.
 */
export const portraitFile = (value: unknown) =>
  storedFiles(value)
    .slice(0, 1)
    .filter(({ url }) => !/^https?:/i.test(url))

export const isVideo = (file: StoredFile) => file.type === 'video' || /\.(?:mp4|mov|m4v|webm)$/i.test(file.url)

/**
 * The web address of a stored path, on the file server at `base`. Empty without a path, or as long as `base` is not
 * known. A path that is already a full address is returned as it is.
 */
export function fileUrl(path: string | null | undefined, base: string): string {
  if (!path || path === '[]' || path === 'null') return ''
  if (absolute.test(path)) return path
  return base && `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`
}

/** The addresses of all files of a record's field. */
export const fileUrls = (value: unknown, base: string) => storedFiles(value).map(file => fileUrl(file.url, base))

export const firstFileUrl = (value: unknown, base: string) => fileUrl(storedFiles(value)[0]?.url, base)
