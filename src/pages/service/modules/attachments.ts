import { storedFiles } from '@/common/files'

const kinds = { image: /\.(?:png|jpe?g|bmp)$/i, video: /\.(?:mp4|avi|rm|mpeg|mov|rmvb)$/i }

/** The pictures and the videos in a record's field. Other files, such as documents, are left out. */
export function attachments(field: string | null) {
  const files = storedFiles(field)
  const ofKind = (kind: keyof typeof kinds) =>
    files.filter(({ fileType, url }) => fileType === kind || kinds[kind].test(url))
  return { pictures: ofKind('image'), videos: ofKind('video') }
}
