/*
 * Runs real requests against a stubbed `fetch` to pin down when a failure ends the login and what
 * the user is told. A test fills `answers` by the last part of the path, calls `ask`, then
 * compares `happened`, `asked` and `session`. The request layer reads `session` through a
 * function, so a test can sign the user in again while an answer is held back by `late`.
 * `beforeEach` replaces all this state, so the tests do not depend on their order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { get, inBackground, installRequestLayer, refusalText, type RequestOptions } from '.'

const inTrouble = '服务端响应错误，请您稍后再试'
const lostService = `${inTrouble}，或重新登录`
const expired = ['登录过期，请重新登录', 'sign-in page']

let session: { token: string; md5UserId: string; areaid: string; tenantid: string }
/**
 * Notices and the opening of the sign-in page share one list, so their order can be checked too.
 */
let happened: string[]
/** The requests, by the last part of their path. "menus" is the question whether the login is still valid. */
let asked: string[]
/**
 * Functions rather than finished responses, since the body of a `Response` can be read only once
 * and some tests request the same name twice.
 */
let answers: Record<string, () => Promise<Response> | Response>
let letGo: () => void

const code = (value: number, msg = '') => Response.json({ code: value, msg })
const http = (status: number) => Response.json({ status }, { status })
const lost = () => Promise.reject(new TypeError('fetch failed'))
const never = () => new Promise<Response>(() => {})
/** Holds an answer back until the test calls `letGo`. */
function late(answer: () => Promise<Response> | Response) {
  // The promise belongs to the call of `late`, not to a request: `letGo` frees the answer wrapped
  // last, and requests made after that are answered without a wait.
  const isTime = new Promise<void>(resolve => (letGo = resolve))
  return () => isTime.then(answer)
}

/** Resolves with what the page still has to tell the user of a failure. */
const ask = (name: string, options?: RequestOptions) =>
  get(`/${name}`)(undefined, options).then(
    () => 'answered',
    (failure: unknown) => refusalText(failure, 'still to tell'),
  )
/** Waits for the sign-in page, which opens just after the failed request has settled. */
const pageOpens = () => new Promise(resolve => setTimeout(resolve))

beforeEach(() => {
  session = { token: 't1', md5UserId: 'u1', areaid: '1', tenantid: '' }
  happened = []
  asked = []
  answers = {}
  vi.stubGlobal('fetch', async (address: string) => {
    const name = /(\w+)(\?.*)?$/.exec(address)![1]!
    asked.push(name)
    return answers[name]!()
  })
  installRequestLayer({
    session: () => session,
    device: () => ({ deviceType: '', deviceId: 'd', deviceSessionId: '' }),
    initDeviced: async () => {},
    apiBaseUrl: () => 'http://park.test',
    proxyUrl: () => '',
    toast: text => happened.push(text),
    stayingHere: () => () => true,
    loginQuestion: () => ({ path: '/menus', query: { appVersion: '3.0' } }),
    endLogin: () => {
      session.token = ''
    },
    openLogin: async () => void happened.push('sign-in page'),
  })
})

// A list with two entries means that the login has ended, and the assertion on the token relies on
// that length. With code 300 the reply is unclear, so the failed request decides: its 401 ends the
// login, its HTTP 500 does not. HTTP 502 counts as valid, so even a 401 keeps the login.
test.each([
  // What the menus answer, and what the user then sees if another operation has answered 401 or HTTP 500.
  ['200', () => code(200), [lostService], [inTrouble]],
  ['0', () => code(0), [lostService], [inTrouble]],
  ['401', () => code(401), expired, expired],
  ['300', () => code(300), expired, [inTrouble]],
  ['403', () => code(403), expired, [inTrouble]],
  ['500', () => code(500), expired, [inTrouble]],
  ['HTTP 500', () => http(500), expired, ['服务端响应错误，请您重新登录', 'sign-in page']],
  ['HTTP 429', () => http(429), [lostService], [inTrouble]],
  ['HTTP 502', () => http(502), [lostService], [inTrouble]],
  ['HTTP 504', () => http(504), [lostService], [inTrouble]],
  ['nothing', lost, expired, [inTrouble]],
])(
  'if the menus answer %s, the app tells whether the user must sign in again',
  async (_, menus, after401, after500) => {
    for (const [list, shown] of [
      [() => code(401), after401],
      [() => http(500), after500],
    ] as const) {
      session.token = 't1'
      happened = []
      Object.assign(answers, { list, menus })
      expect(await ask('list')).toBe('')
      // The sign-in page must not be open yet: it would cover the page that sent the request, which could then not show
      // a dialog about the failure.
      expect(happened).toEqual(shown.slice(0, 1))
      await pageOpens()
      expect([happened, session.token]).toEqual([shown, shown.length > 1 ? '' : 't1'])
    }
  },
)

test('a 401 while the login is valid is a refusal like others: its message is left for the page to show', async () => {
  Object.assign(answers, { save: () => code(401, '您没有权限提交'), menus: () => code(200) })
  expect([await ask('save'), happened]).toEqual(['您没有权限提交', []])
})

// The path equals that of `loginQuestion`, so the failed request is itself the check. Two calls
// therefore leave two entries in `asked`, not four.
test('a failed check of the login is not repeated, and only a 401 ends the login', async () => {
  answers.menus = () => http(500)
  await ask('menus')
  expect([happened, session.token]).toEqual([[inTrouble], 't1'])
  answers.menus = () => code(401)
  await ask('menus')
  expect([asked, session.token]).toEqual([['menus', 'menus'], ''])
})

test('requests that fail at the same time share one check of the login; a later failure needs a new one', async () => {
  Object.assign(answers, { list: () => http(500), record: () => code(401), menus: late(() => code(200)) })
  const failures = [ask('list'), ask('list'), ask('record')]
  await expect.poll(() => asked).toContain('menus')
  letGo()
  await Promise.all(failures)
  // The first check has been answered and forgotten by now, so this reply is really asked for. A
  // remembered "valid" would keep the login.
  answers.menus = () => code(401)
  await Promise.all([ask('list'), ask('record')])
  await pageOpens()
  expect(asked.filter(name => name === 'menus')).toHaveLength(2)
  expect(happened.slice(-2)).toEqual(expired)
})

test('a failed request waits at most five seconds for the check of the login, and then only a 401 ends it', async () => {
  vi.useFakeTimers()
  Object.assign(answers, { list: () => http(500), record: () => code(401), menus: never })
  const failure = ask('list')
  await vi.advanceTimersByTimeAsync(5000)
  expect([await failure, happened]).toEqual(['', [inTrouble]])
  void ask('record')
  // The extra millisecond is for the timer that opens the sign-in page, which is set only once the
  // five seconds are over.
  await vi.advanceTimersByTimeAsync(5001)
  expect(happened.slice(1)).toEqual(expired)
  vi.useRealTimers()
})

// The second column names the answer that is held back, so the new sign-in falls either before the
// request fails or while the login is being checked. A 401 gets a text of its own, because the
// backend's `请登录` would ask for a sign-in that has just happened.
test.each([
  [() => code(401, '请登录'), 'list', ['登录已更新，请重试', []]],
  [() => code(401, '请登录'), 'menus', ['登录已更新，请重试', []]],
  [() => http(500), 'list', ['', [inTrouble]]],
])(
  'a user who has signed in again is told of a request that then fails with the former login (%#)',
  async (answer, lateOne, told) => {
    Object.assign(answers, { list: answer, menus: () => code(401) })
    answers[lateOne] = late(answers[lateOne]!)
    const failure = ask('list')
    await expect.poll(() => asked).toContain(lateOne)
    // `md5UserId` stays `u1`: this is the same user with a new token, so the failure still
    // concerns them.
    session.token = 't2'
    letGo()
    expect([await failure, happened]).toEqual(told)
    expect(session.token).toBe('t2')
  },
)

test.each([() => code(200), () => code(50003, '名额已满'), () => http(500), lost])(
  'once somebody else has signed in, an answer to the former user shows nothing (%#)',
  async answer => {
    answers.save = late(answer)
    const outcome = ask('save')
    // The request has already noted `t1` and `u1`: with a `deviceId` present, it runs up to
    // `fetch` before `ask` returns. The change therefore counts as a later sign-in.
    Object.assign(session, { token: 't2', md5UserId: 'u2' })
    letGo()
    expect([await outcome, happened]).toEqual(['', []])
  },
)

test('only the requests that `inBackground` starts before its first `await` show no notice and keep the login', async () => {
  Object.assign(answers, { list: () => http(500), save: late(() => code(401)), menus: () => code(401) })
  let other!: Promise<string>
  await inBackground(async () => {
    const own = ask('list')
    await Promise.resolve()
    other = ask('save')
    await own
  })
  // No `menus` here: a background failure does not even ask about the login. `save` has started
  // but is still held back, so its notice cannot appear yet.
  expect([happened, asked]).toEqual([[], ['list', 'save']])
  letGo()
  await other
  expect(happened[0]).toBe(expired[0])
})
