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
    onLoginExpired() {},
    logOut: async () => {},
    openLogin: async () => {},
  })
})
afterEach(() => vi.unstubAllGlobals())

test.each([
  ['android', get, '', '', '网络连接不可用，请稍后重试'],
  ['android', post, 'UnknownHostException', 'Unable to resolve host "park.test"', '网络连接不可用，请稍后重试'],
  ['android', post, 'SocketTimeoutException', 'timeout', '网络连接不可用，请稍后重试!'],
  ['ios', post, 'NSURLErrorDomain', '似乎已断开与互联网的连接。', '网络连接不可用，请稍后重试'],
  ['ios', post, 'NSURLErrorDomain', '请求超时。', '网络连接不可用，请稍后重试！！！'],
] as const)('a lost connection is told on %s (%#)', async (platform, operation, code, message, text) => {
  enterShell(platform, { 'CapacitorHttp.request': () => Promise.reject({ code, message }) })
  await expect(operation('/a')()).rejects.toMatchObject({ message: expect.stringContaining('request:fail') })
  expect(shown).toEqual([text])
})

test('a Chinese file name travels as a field, never in the header of its part', async () => {
  const stored = { status: 200, headers: { 'content-type': 'application/json' }, data: { code: 200 } }
  const phone = enterShell('android', { 'CapacitorHttp.request': () => stored }, () => new Response('text'))
  await uploadAction('blob:https://localhost/1', { originalFilename: '上半年"报告.pdf' })
  expect(phone.asked('CapacitorHttp.request')[0].data).toMatchObject([
    { key: 'originalFilename', value: '上半年"报告.pdf' },
    { key: 'file', fileName: expect.stringMatching(/^\w+\.pdf$/) },
  ])
})
