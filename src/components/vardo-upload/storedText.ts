import type { UploadedFile } from './uploadRun'

/**
 * The form in which a record holds its files as text: "list" a JSON list with all details, "path" the first path,
 * "paths" all paths joined by ",", "media" a JSON list of media records; or a function that returns the text.
 */
export type StoredAs = 'list' | 'path' | 'paths' | 'media' | ((files: UploadedFile[]) => string)

const mediaRecord = (file: UploadedFile, recordType: number) => ({
  recordType,
  mediaType: file.type === 'video' ? 2 : 1,
  mediaUrl: file.url,
  mediaSuffix: file.suffix,
  mediaThumbnail: file.thumbUrl || '',
})

export function storedText(files: UploadedFile[], as: StoredAs, recordType = 1): string {
  if (typeof as === 'function') return as(files)
  if (as === 'path') return files[0]?.url ?? ''
  if (as === 'paths') return files.map(({ url }) => url).join(',')
  return JSON.stringify(as === 'media' ? files.map(file => mediaRecord(file, recordType)) : files)
}
