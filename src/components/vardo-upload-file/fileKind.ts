const kinds: Record<string, string[]> = {
  image: ['png', 'jpg', 'jpeg', 'bmp', 'gif', 'webp'],
  video: ['mp4', 'm4v'],
  audio: ['mp3', 'm4a', 'wav', 'aac'],
  office: ['pdf', 'doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx', 'txt', 'plain'],
}

export const extensionOf = (path: string) => path.split('.').at(-1)!.toLowerCase()

/** A stored path may carry a query, which says nothing about the file. */
export const withoutQuery = (path: string) => path.split(/[?#]/)[0]!

/** A phone chooses by the ending with what it opens a file: that is the file's own, whatever its name says. */
export function nameToOpen(name: string, path: string) {
  const title = name
    .split(/[\\/]/)
    .at(-1)!
    .replace(/\.[^.]*$/, '')
  const plain = title.replace(/[^\p{L}\p{N}]+/gu, '-').slice(0, 60)
  return `${plain || 'document'}.${extensionOf(path)}`
}

/** By the path's extension: "image", "video", "audio", "office", else "unknown"; empty without an extension. */
export function getFileType(path: string): string {
  const extension = extensionOf(path)
  if (!extension) return ''
  return Object.keys(kinds).find(kind => kinds[kind].includes(extension)) ?? 'unknown'
}
