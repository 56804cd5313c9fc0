/*
 * Runs the request layer and the upload in a simulated phone shell, and checks what the user is
 * told and what reaches the native HTTP call. Before each test, a new request layer is installed
 * whose toasts are collected in `shown`. Each test then enters a shell whose
 * `CapacitorHttp.request` rejects or answers as its case needs, and only after that makes its
 * call.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { uploadAction } from './uploadAction'
import { enterShell } from '../../test/phoneShell'
import { get, installRequestLayer, post } from '@/util/request'

let shown: string[]

beforeEach(() => {
  shown = []
  installRequestLayer({
    session: () => ({ token: 't', md5UserId: 'u', areaid: '1', tenantid: '' }),
    device: () => ({ deviceType: '1', deviceId: 'd', deviceSessionId: '' }),
    initDeviced: async () => {},
    apiBaseUrl: () => 'http://park.test',
    proxyUrl: () => '',
    toast: text => shown.push(text),
    stayingHere: () => () => true,
    loginQuestion: () => undefined,
    endLogin() {},
    openLogin: async () => {},
  })
})
// Undoes `vi.stubGlobal`, so that one test's stubbed globals cannot leak into the next.
afterEach(() => vi.unstubAllGlobals())

test.each([
  ['android', get, '', '', '网络连接不可用，请稍后重试'],
  ['android', post, 'UnknownHostException', 'Unable to resolve host "park.test"', '网络连接不可用，请稍后重试'],
  ['android', post, 'SocketTimeoutException', 'timeout', '网络连接不可用，请稍后重试!'],
  ['ios', post, 'NSURLErrorDomain', '似乎已断开与互联网的连接。', '网络连接不可用，请稍后重试'],
  ['ios', post, 'NSURLErrorDomain', '请求超时。', '网络连接不可用，请稍后重试！！！'],
] as const)('on %s, the user is told of a lost connection (%#)', async (platform, operation, code, message, text) => {
  // Both iOS rows carry the same code, NSURLErrorDomain, so only the message can tell a timeout
  // from a lost connection.
  enterShell(platform, { 'CapacitorHttp.request': () => Promise.reject({ code, message }) })
  // The toast does not replace the error: the caller's promise must still reject.
  await expect(operation('/a')()).rejects.toMatchObject({ message: expect.stringContaining('request:fail') })
  // Compares the whole array, so a second toast would fail the test.
  expect(shown).toEqual([text])
})

test.each([
  ['上半年"报告.pdf', 'application/pdf', /^\w+\.pdf$/],
  ['jpeg', 'image/png', /^file\.png$/],
  ['mp4', 'video/quicktime', /^file\.mov$/],
  ['mp4', 'video/*', /^file\.mp4$/],
])(
  'a file named %s (%s) is uploaded under a plain name, with its original name in a separate field',
  async (name, type, partName) => {
    const stored = { status: 200, headers: { 'content-type': 'application/json' }, data: { code: 200 } }
    // A function, because the body of a `Response` can be read only once.
    const file = () => new Response('content', { headers: { 'content-type': type } })
    const phone = enterShell('android', { 'CapacitorHttp.request': () => stored }, file)
    await uploadAction('blob:https://localhost/1', { originalFilename: name })
    // For an array, `toMatchObject` also checks the length: exactly these two parts, in this
    // order. The file named "jpeg" with type image/png must go out as file.png, so the type
    // outweighs the name.
    expect(phone.asked('CapacitorHttp.request')[0].data).toMatchObject([
      { key: 'originalFilename', value: name },
      { key: 'file', fileName: expect.stringMatching(partName) },
    ])
  },
)
