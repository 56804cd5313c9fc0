const kinds: Record<string, string[]> = {
  image: ['png', 'jpg', 'jpeg', 'bmp', 'gif', 'webp'],
  video: ['mp4', 'm4v'],
  audio: ['mp3', 'm4a', 'wav', 'aac'],
  office: ['pdf', 'doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx', 'txt', 'plain'],
}

export const extensionOf = (path: string) => path.split('.').at(-1)!.toLowerCase()

/** The kind by the path's extension: "image", "video", "audio", "office", else "unknown"; empty for an empty path. */
export function getFileType(path: string): string {
  const extension = extensionOf(path)
  if (!extension) return ''
  return Object.keys(kinds).find(kind => kinds[kind].includes(extension)) ?? 'unknown'
}
