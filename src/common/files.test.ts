/*
 * Checks how stored file fields become lists of files and then web addresses. Each row of the
 * table pairs one stored form with the paths expected from it, and unreadable forms give an empty
 * list. The later tests cover kept fields, video detection and joining with a base address.
 */
import { expect, it } from 'vitest'
import { fileUrl, firstFileUrl, isVideo, storedFiles } from './files'

const base = 'http://files.test'

// Text that starts with a bracket is parsed as JSON, so the comma in "a,1.png" survives. The data
// address is recognised before text is split at commas.
it.each([
  ['JSON list', '[{"url":"a.png","name":"A"},{"url":"b.png"}]', ['a.png', 'b.png']],
  ['JSON list of upload records', '[{"url":"IMG_1.png","normalUrl":"a.png"}]', ['a.png']],
  ['JSON list of paths', '["a,1.png"]', ['a,1.png']],
  ['list', [{ url: 'a.png' }, { url: '' }, null], ['a.png']],
  ['media records', [{ mediaUrl: 'a.png', mediaType: 1 }], ['a.png']],
  ['one path', 'up/a.png', ['up/a.png']],
  ['joined paths', 'a.png,b.png,', ['a.png', 'b.png']],
  ['picture in the text', 'data:image/png;base64,AAAA', ['data:image/png;base64,AAAA']],
  ['empty list', '[]', []],
  ['cut JSON', '[{"url":"a.p', []],
  ['number', 7, []],
  ['null text', 'null', []],
  ['nothing', undefined, []],
])('reads files stored as %s', (_form, value, urls) => {
  expect(storedFiles(value).map(file => file.url)).toEqual(urls)
})

it('keeps all fields of a file for the form that sends them back, and tells videos from pictures', () => {
  const stored = { url: 'a.mp4', normalUrl: 'a.mp4', fileType: 'video', type: 'video', id: '7' }
  expect(storedFiles(JSON.stringify([stored]))).toEqual([stored])

  const [video, picture] = storedFiles([
    { mediaUrl: 'v', mediaType: '2', mediaThumbnail: 'v.png' },
    { mediaUrl: 'p', mediaType: 1 },
  ])
  expect(video.thumbUrl).toBe('v.png')
  // The text '2' counts like the number 2. The last file has no type, so its ending decides, in
  // capitals too.
  expect([video, picture, { url: 'a.MP4' }].map(isVideo)).toEqual([true, false, true])
})

it('makes addresses from stored paths', () => {
  expect(fileUrl('up/a.png', base)).toBe('http://files.test/up/a.png')
  // Slashes at the joint are trimmed from both sides and one is put back.
  expect(fileUrl('/up/a.png', `${base}/`)).toBe('http://files.test/up/a.png')
  expect(fileUrl('https://other.test/a.png', base)).toBe('https://other.test/a.png')
  expect(fileUrl('blob:http://here/1', base)).toBe('blob:http://here/1')
  expect(['', '[]', 'null', null, undefined].map(path => fileUrl(path, base))).toEqual(['', '', '', '', ''])
  expect(fileUrl('up/a.png', '')).toBe('')
  expect(firstFileUrl('[{"url":"a.png"},{"url":"b.png"}]', base)).toBe('http://files.test/a.png')
  expect(firstFileUrl('[]', base)).toBe('')
})
