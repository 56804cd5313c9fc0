/*
 * Runs `uploadAction` against a real HTTP server on the local machine, with a request layer whose
 * session and toasts are plain variables here. The form field `fileType` picks how the server
 * behaves: an HTML error, a slow upload or the usual JSON. The tests share this state and rely on
 * their order: the first two need the token `t1`, and the cases of the expired login need
 * `loginCode` 401, which a later test changes for good.
 */
import { serve, type ServerType } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { installRequestLayer, refusalText } from '@/util/request'
import { uploadAction } from './uploadAction'

/**
 * `fetch` reads a data URL like a file address. These eight base64 characters, two of them
 * padding, hold 4 bytes, the `size` expected below.
 */
const picture = 'data:image/png;base64,iVBORw=='

const session = { token: 't1', md5UserId: 'u1', areaid: '', tenantid: '' }
const shown: string[] = []
const server = new Hono()
let listening: ServerType
let received: Record<string, unknown>
/** How many uploads with `fileType` 2 are under way, noted after each change. */
const atOnce: number[] = []

server.use(cors())
server.post('/customer/userapi/file/:kind', async c => {
  const { file, photo, ...fields } = await c.req.parseBody()
  const stored = (file ?? photo) as File
  received = {
    ...fields,
    kind: c.req.param('kind'),
    name: stored.name,
    size: stored.size,
    token: c.req.header('token'),
  }
  if (fields.fileType === '0') return c.html('<h1>Too large</h1>', 413)
  if (fields.fileType === '1') return c.html('<h1>Who are you?</h1>', 401)
  if (fields.fileType === '2') {
    // Each start notes one more than the last entry and each end one less; the 20 ms in between
    // make uploads overlap.
    atOnce.push((atOnce.at(-1) ?? 0) + 1)
    await new Promise(resolve => setTimeout(resolve, 20))
    atOnce.push(atOnce.at(-1)! - 1)
  }
  // The HTTP status is 200 even for a refusal, so `uploadAction` has to find this 401 in the
  // envelope.
  return c.json({ code: session.token === 't1' ? 200 : 401, msg: '', data: { normalUrl: 'a/b.png', suffix: 'png' } })
})

/** What the backend answers when the client asks whether the login is still valid. */
let loginCode = 401
server.get('/customer/userapi/login', c => c.json({ code: loginCode }))

beforeAll(
  () =>
    new Promise<void>(ready => {
      // Port 0 lets the system choose a free port, so the request layer can be installed only once
      // the server listens and the port is known.
      listening = serve({ fetch: server.fetch, port: 0, hostname: '127.0.0.1' }, ({ port }) => {
        installRequestLayer({
          session: () => session,
          device: () => ({ deviceType: '5', deviceId: 'd', deviceSessionId: '' }),
          initDeviced: async () => {},
          apiBaseUrl: () => `http://127.0.0.1:${port}/customer`,
          proxyUrl: () => '',
          toast: text => shown.push(text),
          stayingHere: () => () => true,
          loginQuestion: () => ({ path: '/login', query: {} }),
          endLogin: () => {
            session.token = ''
          },
          openLogin: async () => {},
        })
        ready()
      })
    }),
)
afterAll(() => void listening.close())

test('a file arrives with its form fields, at the default path or at the given one', async () => {
  // `jpeg` has no extension, so the name is built from the blob's type `image/png`: `file.png`.
  const result = await uploadAction(picture, { fileType: '10', originalFilename: 'jpeg' })
  expect(result).toMatchObject({ code: 200, data: { normalUrl: 'a/b.png' } })
  expect(received).toEqual({
    kind: 'uploadFile',
    fileType: '10',
    originalFilename: 'jpeg',
    name: 'file.png',
    size: 4,
    token: 't1',
  })
  await uploadAction(picture, { fileType: 22, fileDirectory: 'recognition' }, 'photo', '/userapi/file/upload4Bonded')
  expect(received).toMatchObject({ kind: 'upload4Bonded', fileType: '22', fileDirectory: 'recognition' })
})

test('files are uploaded two at a time, and an aborted upload is not sent', async () => {
  const left = AbortSignal.abort()
  const uploads = [undefined, undefined, undefined, left, undefined].map(signal =>
    uploadAction(picture, { fileType: '2' }, undefined, undefined, signal),
  )
  const outcomes = await Promise.allSettled(uploads)
  // The aborted fourth upload rejects but passes its turn on, so the fifth still runs. Four
  // uploads with two notes each make 8 entries.
  expect(outcomes.filter(({ status }) => status === 'fulfilled')).toHaveLength(4)
  expect([Math.max(...atOnce), atOnce.length]).toEqual([2, 8])
})

test.each([
  ['an envelope', '10'],
  ['the HTTP status', '1'],
])('a 401 in %s ends the expired login, and the user is told only once', async (_, fileType) => {
  // Set afresh for each case, since `endLogin` empties the token.
  session.token = 'old'
  shown.length = 0
  const refusal: unknown = await uploadAction(picture, { fileType }).catch((reason: unknown) => reason)
  expect(refusalText(refusal, '上传失败')).toBe('')
  expect([session.token, shown]).toEqual(['', ['登录过期，请重新登录']])
})

test('a 401 from the file service does not end a login that is still valid, and the user is told of the failure only once', async () => {
  session.token = 'old'
  shown.length = 0
  loginCode = 200
  const answer = await uploadAction(picture, { fileType: '10' })
  expect([answer.code, refusalText(answer, '上传失败'), session.token]).toEqual([401, '', 'old'])
  expect(shown).toEqual(['服务端响应错误，请您稍后再试，或重新登录'])
})

test('an upload that was aborted because somebody else has signed in shows them no notice', async () => {
  Object.assign(session, { token: 't1', md5UserId: 'u1' })
  const page = new AbortController()
  const upload = uploadAction(picture, { fileType: '2' }, undefined, undefined, page.signal)
  // `uploadAction` has read the session of `u1` before its first `await`, so this change counts as
  // another user's login during the upload.
  Object.assign(session, { token: 't2', md5UserId: 'u2' })
  page.abort()
  expect(refusalText(await upload.catch((reason: unknown) => reason), '上传失败')).toBe('')
})

// Only status 401 skips the parsing: the HTML sent with 413 reaches `JSON.parse`, which throws.
test('an upload rejects if the server answers an error page in place of JSON', () =>
  expect(uploadAction(picture, { fileType: '0' })).rejects.toThrow(SyntaxError))
