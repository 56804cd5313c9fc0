/*
 * Checks how stored files are sorted into pictures and videos.
 */
import { expect, test } from 'vitest'
import { attachments } from './attachments'

test('a file is a picture or a video by its type or its extension, in upper or lower case; a document is neither', () => {
  // "b.heic" and "e" match by `fileType` alone, while "c.jpg.pdf" fails because only the last
  // extension counts.
  const { pictures, videos } = attachments(
    JSON.stringify([
      { normalUrl: 'a.JPeG' },
      { normalUrl: 'b.heic', url: 'blob:local', fileType: 'image' },
      { normalUrl: 'c.jpg.pdf' },
      { normalUrl: 'd.RMVB' },
      { normalUrl: 'e', fileType: 'video' },
    ]),
  )
  expect(pictures.map(({ url }) => url)).toEqual(['a.JPeG', 'b.heic'])
  expect(videos.map(({ url }) => url)).toEqual(['d.RMVB', 'e'])
})
