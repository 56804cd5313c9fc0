// @vitest-environment node
import { serve, type ServerType } from '@hono/node-server'
import { Hono } from 'hono'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { get, getPicture, installRequestLayer, isUnanswered, post, refusalText } from '.'

interface Arrival {
  address: string
  headers: Record<string, string>
  body: string
}

const bothWays = [true, false]
const allFlags = bothWays.flatMap(rejects => bothWays.map(toast => ({ catch: rejects, toast })))

const server = new Hono()
let listening: ServerType
let host: string
let arrivals: Arrival[]
let happened: string[]
let session: { token: string; md5UserId: string; areaid: string; tenantid: string }
let device: { deviceType: string; deviceId: string; deviceSessionId: string }
let proxy: string
/** The page on top. */
let page: string
/**
 * One mock serves the whole file. `beforeEach` sets its behaviour again, since one test makes it
 * reject.
 */
const initDeviced = vi.fn()
// The client takes `onLine: false` to mean that a request was not sent. A plain object lets a test
// switch the value and back.
vi.stubGlobal('navigator', { onLine: true })

server.all('*', async c => {
  const url = new URL(c.req.url)
  arrivals.push({ address: url.pathname + url.search, headers: c.req.header(), body: await c.req.text() })
  if (url.pathname.endsWith('/envelope')) {
    // The code leaves as text, since it comes from the query, yet the tests expect the client to
    // hand it over as a number.
    return c.json({ code: url.searchParams.get('code'), msg: '名额已满', data: null })
  }
  if (url.pathname.endsWith('/failure')) {
    // The HTTP status is 500 whatever `status` says. This shows that the client picks its notice
    // by the body: 404 gives the text for a missing page although HTTP says 500.
    return c.json({ status: Number(url.searchParams.get('status')) }, 500)
  }
  if (url.pathname.endsWith('/stranger')) return c.text('Unauthorized', 401)
  if (url.pathname.endsWith('/page')) return c.html('<h1>Bad gateway</h1>', 502)
  if (url.pathname.endsWith('/wifi')) return c.html('\n<!DOCTYPE html><title>Wi-Fi</title>')
  if (url.pathname.endsWith('/picture')) return c.body(new Uint8Array([0x89, 0x50, 0x4e, 0x47]))
  if (url.pathname.endsWith('/nothing')) return c.body(null)
  if (url.pathname.endsWith('/slow')) await new Promise(done => setTimeout(done, 300))
  return c.json({ code: 200, msg: '', data: 'ok' })
})

beforeAll(
  () =>
    new Promise<void>(ready => {
      // Port 0 lets the system pick a free port. `host` is known only in this callback, so the
      // hook must wait for it before a test builds an address.
      listening = serve({ fetch: server.fetch, port: 0, hostname: '127.0.0.1' }, ({ port }) => {
        host = `http://127.0.0.1:${port}`
        ready()
      })
    }),
)
afterAll(() => void listening.close())

beforeEach(() => {
  arrivals = []
  happened = []
  proxy = ''
  page = 'form'
  // The area is a string because the number exceeds 2^53: as a JavaScript number it would lose its
  // last digits.
  session = { token: 't1', md5UserId: 'u1', areaid: '7412003149286989825', tenantid: '' }
  device = { deviceType: '1', deviceId: 'd1', deviceSessionId: '' }
  initDeviced.mockImplementation(async () => void (device.deviceId = 'd1'))
  installRequestLayer({
    session: () => session,
    device: () => device,
    initDeviced,
    // The path `/customer` sets the park's own backend apart from other services on the same host,
    // which the test about parking needs.
    apiBaseUrl: () => `${host}/customer`,
    proxyUrl: () => proxy,
    toast: text => happened.push(text),
    stayingHere() {
      const before = page
      return () => page === before
    },
    // Without a question the state of the login stays unclear, so the failed request decides
    // alone: a 401 ends the login, a 500 does not. `login.test.ts` covers the other replies.
    loginQuestion: () => undefined,
    endLogin: () => {
      session.token = ''
    },
    openLogin: async () => void happened.push('login page'),
  })
})

const envelope = get<{ code: number }>('/test/envelope')
const failure = get<{ status: number }>('/test/failure')

/** How a call ended: "resolved" or "rejected", and with what. */
const ending = (call: Promise<unknown>) =>
  call.then(
    value => ['resolved', value],
    reason => ['rejected', reason],
  )

/** Waits for the sign-in page, which opens just after the failed request has settled. */
const pageOpens = () => new Promise(resolve => setTimeout(resolve))

const expired = ['登录过期，请重新登录', 'login page']

// "rejects" stands for a call that ignores both flags: the check of the login throws before they
// are consulted. Status 400 shows nothing because its text is empty, and code 500 shows nothing
// because 50003 is the one code whose message the client itself displays.
test.each([
  // In each row: a field of the answer's body, its value, what the user sees, and how the call ends. The flags `catch`
  // and `toast` matter only for a call that "fails".
  ['code', 0, [], 'succeeds'],
  ['code', 200, [], 'succeeds'],
  ['code', 300, [], 'fails'],
  ['code', 50003, ['名额已满'], 'fails'],
  ['code', 500, [], 'fails'],
  ['code', 401, expired, 'rejects'],
  ['status', 400, [], 'fails'],
  ['status', 404, ['服务器走丢了，请您稍后再试'], 'fails'],
  ['status', 503, ['服务端响应错误，请您稍后再试'], 'fails'],
] as const)(
  '%s %i: `toast` decides whether a notice shows, `catch` whether the call rejects, unless the login has expired',
  async (kind, value, shown, outcome) => {
    for (const custom of allFlags) {
      // The row with 401 clears the token. Without a new one, its second round would be a request
      // without a session, which shows no notice.
      session.token = 't1'
      happened = []
      const [end, result] = await ending(
        kind === 'code' ? envelope({ code: value }, { custom }) : failure({ status: value }, { custom }),
      )
      await pageOpens()
      const rejects = outcome === 'rejects' || (outcome === 'fails' && custom.catch)
      expect(end, JSON.stringify(custom)).toBe(rejects ? 'rejected' : 'resolved')
      expect(result).toMatchObject(kind === 'code' ? { code: value } : { status: 500, body: { status: value } })
      expect(happened).toEqual(custom.toast || outcome === 'rejects' ? shown : [])
    }
  },
)

test('who has left the page reads no notice there, so the caller still has to tell them of the failure', async () => {
  const call = ending(envelope({ code: 50003 }))
  // The request noted the page `form` before `envelope` returned, so this counts as leaving while
  // the answer is under way.
  page = 'home'
  const [, refusal] = await call
  expect([happened, refusalText(refusal)]).toEqual([[], '名额已满'])
})

test('a call rejects if the answer is not the data or the picture that it asked for', async () => {
  expect(await ending(get('/test/page')())).toEqual(['rejected', { status: 502, body: '<h1>Bad gateway</h1>' }])
  expect(happened).toEqual(['服务端响应错误，请您稍后再试'])
  expect(await getPicture('/test/picture')()).toBe('data:image/png;base64,iVBORw==')
  // An empty body is no picture even with HTTP 200, so the caller gets the status instead of an
  // empty data URL.
  expect(await ending(getPicture('/test/nothing')())).toMatchObject(['rejected', { status: 200 }])
  expect(await ending(getPicture('/test/envelope?code=300')())).toMatchObject(['rejected', { code: 300 }])
  // A Wi-Fi that asks for a sign-in answers with its own page, which must not be taken for the picture.
  expect(await ending(getPicture('/test/wifi')())).toEqual(['rejected', { message: 'request:fail' }])
})

// An empty `custom` counts as not given. Otherwise the object replaces the defaults as a whole: `{
// toast: false }` leaves `catch` undefined, and the call resolves with the refusal.
test('if only one of the flags `catch` and `toast` is given, the other is off; if neither is given, both are on', async () => {
  expect(await ending(envelope({ code: 50003 }, { custom: {} }))).toMatchObject(['rejected', { code: 50003 }])
  expect(happened).toEqual(['名额已满'])
  expect(await ending(envelope({ code: 50003 }, { custom: { toast: false } }))).toMatchObject(['resolved', {}])
})

test('a request counts as unanswered after a time-out or a lost connection, but not if never sent', async () => {
  // The server answers after 300 ms, so a limit of 30 ms runs out first.
  const [, silence] = await ending(get('/test/slow')(undefined, { timeout: 30 }))
  // Nothing is expected to listen on port 1, so the connection fails. The address stays in place
  // for the third call, which must fail as well: `onLine: false` alone does not stop the client
  // from trying.
  proxy = 'http://127.0.0.1:1'
  const [, loss] = await ending(envelope({ code: 200 }))
  Object.assign(navigator, { onLine: false })
  const [, unsent] = await ending(envelope({ code: 200 }))
  Object.assign(navigator, { onLine: true })
  expect([silence, loss]).toEqual([{ message: 'request:fail timeout' }, { message: 'request:fail' }])
  expect([silence, loss, unsent].map(isUnanswered)).toEqual([true, true, false])
  expect(happened).toEqual(Array(3).fill('网络连接不可用，请稍后重试'))
})

// No token means that no login can end. The 401 is passed on with its message and without a
// notice, as a failed sign-in would need.
test('a 401 without a session is no expired login, and its message is left for the page to show', async () => {
  session.token = ''
  const [, refusal] = await ending(envelope({ code: 401 }))
  expect([happened, refusalText(refusal)]).toEqual([[], '名额已满'])
})

test('a failure in the background neither shows a notice nor ends the session', async () => {
  for (const call of [
    envelope({ code: 401 }, { isBackground: true }),
    envelope({ code: 50003 }, { isBackground: true }),
    failure({ status: 500 }, { isBackground: true }),
  ])
    expect(await ending(call)).toMatchObject(['rejected', {}])
  expect([happened, session.token]).toEqual([[], 't1'])
})

test('a 401 or 500 from a separate service, such as the one for parking, never ends the login', async () => {
  const parking = `${host}/parking-api/test`
  await ending(get(`${parking}/envelope?code=401`)())
  await ending(get(`${parking}/failure?status=500`)())
  expect(session.token).toBe('t1')
  // One notice for two failures: the 401 leaves its message to the caller, while the 500 gets the
  // general text.
  expect(happened).toEqual(['服务端响应错误，请您稍后再试'])
})

test('headers identify user and device, and leave out empty values', async () => {
  device = { deviceType: '2', deviceId: '', deviceSessionId: 's' }
  // The empty `deviceId` makes the client call `initDeviced` first. The caller's `token` loses
  // against that of the session, while a header that the client does not set itself passes
  // through.
  await envelope({ code: 200 }, { header: { token: 'forged', extra: 'kept' } })
  expect(device.deviceId).toBe('d1')
  expect(arrivals[0].headers).toMatchObject({
    deviceid: '2',
    'x-http-app': '3',
    token: 't1',
    userid: 'u1',
    areaid: '7412003149286989825',
    devicesessionid: 's1',
    extra: 'kept',
  })
  expect(arrivals[0].headers).not.toHaveProperty('tenantid')

  session.token = ''
  device.deviceSessionId = ''
  await envelope({ code: 200 })
  // `session` still holds a user and an area here. Both stay out of the headers because there is
  // no token.
  expect(Object.keys(arrivals[1].headers).filter(name => /token|userid|areaid|session/.test(name))).toEqual([])
})

test('if the device data cannot be read, the call rejects with the reason, and nothing is sent', async () => {
  device.deviceId = ''
  initDeviced.mockRejectedValue(new Error('no device'))
  // The message has no entry among the client's notices, so the caller receives it as it is.
  expect(await ending(envelope({ code: 200 }))).toEqual(['rejected', { message: 'no device' }])
  expect(arrivals).toEqual([])
})

test('arguments are sent as query, body, form or path, and a leading slash makes no difference', async () => {
  await get<object>('test/a', { params: { b: 1 } })({
    id: '7412003149286989825',
    none: undefined,
    nil: null,
    ids: [1, 2],
  })
  await post<object>('/test/b')({ name: '名' })
  await post('/test/c')()
  await post<object>('/test/d', { header: { 'content-type': 'application/x-www-form-urlencoded' } })({
    custCode: 'a b',
  })
  await get<{ id: string }>(({ id }) => `/test/${encodeURIComponent(id)}`)({ id: '../x?y' })
  proxy = `${host}/proxy`
  await get('/test/e')()
  // Undefined and null are left out of the query, an array repeats its name, and `params` follow
  // the argument. A POST without an argument still sends `{}`. The encoded id stays one segment of
  // the path, so `../` cannot lead elsewhere. The proxy replaces the base address but not
  // `userapi`.
  expect(arrivals.map(({ address, body }) => [address, body])).toEqual([
    ['/customer/userapi/test/a?id=7412003149286989825&ids=1&ids=2&b=1', ''],
    ['/customer/userapi/test/b', '{"name":"名"}'],
    ['/customer/userapi/test/c', '{}'],
    ['/customer/userapi/test/d', 'custCode=a+b'],
    ['/customer/userapi/test/..%2Fx%3Fy', ''],
    ['/proxy/userapi/test/e', ''],
  ])
})
