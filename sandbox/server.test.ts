// @vitest-environment node
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { get, post, type PageResult } from '@/util/request'
import { collection, enterprises, page, payable, people, picturePath, refuse, resource, steps } from './kit'
import { findDrawing } from './kit/drawings'
import { brokenFiles, takeTrouble } from './kit/journal'
import { persons, signIn } from './kit/session'

interface TestBill {
  id: string
  payerId: string
  isPaid: boolean
  note?: string
}
/**
 * The row is unpaid and belongs to lin; the payment tests rely on both, with chen as the person
 * who must not pay it.
 */
const bills = collection<TestBill>('testBill', () => [{ id: '1', payerId: people.lin.id, isPaid: false }])
// An unknown bill gives undefined, while a paid bill or one of another payer is refused before a
// fee is quoted. So `order` below succeeds for lin with 1250 while the bill is unpaid, and not for
// chen.
payable('test', ({ recordIdSystem }, payer) => {
  const bill = bills.find(recordIdSystem)
  if (!bill) return undefined
  if (bill.payerId !== payer.id || bill.isPaid) refuse('无需支付')
  return {
    fee: 1250,
    // Runs when a payment takes effect, not when the order is made. It changes the row that was
    // looked up, so later requests see the bill as paid.
    settle: () => {
      bill.isPaid = true
    },
  }
})
/**
 * The paths lack the prefix /customer/userapi, under which `server.ts` mounts the operations.
 * Faults and the journal use this short form too, as in `POST /test/me`.
 */
const testApi = {
  me: post<object, string>('/test/me'),
  member: post<object, string>('/test/member'),
  find: get<{ id: string }, TestBill>('/test/find'),
  inPath: get<{ id: string }, TestBill>(({ id }) => `/test/bill/${encodeURIComponent(id)}`),
  list: post<object, PageResult<TestBill>>('/test/list'),
  broken: post('/test/broken'),
  open: get<{ word: string }, string>('/test/common/open'),
}
resource(testApi, {
  me: ({ me }) => me.phone,
  member: ({ member }) => member().enterpriseName,
  // `get` refuses an unknown id, whereas `find`, used for the payment above, gives undefined.
  find: ({ id }) => bills.get(id),
  inPath: ({ id }) => bills.get(id),
  list: ({ input }) => page(bills.rows, input),
  // A plain Error, not a Refusal, so `answer` notes it as a crash and replies with 50000.
  broken: () => {
    throw new Error('a bug')
  },
  // The tests call this operation without a session, so it has to count as public. A missing word
  // makes `||` go on to the refusal.
  open: ({ text }) => text('word') || refuse('没有内容'),
})
steps('test', bills, bill => bill.id, {
  收款: {
    when: bill => !bill.isPaid,
    ask: '方式',
    // `Object.assign` alters the stored row and keeps its other fields; `void` drops the returned
    // bill.
    run: (bill, note) => void Object.assign(bill, { isPaid: true, note }),
  },
})

let handle: typeof import('./server').handle
// Imported here and not at the top, because static imports run before the code of this module, and
// `server.ts` builds its routes once, from the operations registered by then. With a static
// import, the test operations would have no routes and would answer 40404.
beforeAll(async () => ({ handle } = await import('./server')))

const tokenOf = ({ id }: { id: string }) => signIn(persons.get(id)).token

/**
 * Passes a request straight to `handle`, without a network. The body decides the method, so a POST
 * operation without input still needs `body: {}`; otherwise the request is a GET and finds no
 * route. With `as`, that person is signed in and the token goes into the header.
 */
async function call(path: string, { as, body }: { as?: { id: string }; body?: object } = {}) {
  const answer = await handle(
    new Request(`http://park${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json', ...(as && { token: tokenOf(as) }) },
      body: body && JSON.stringify(body),
    }),
  )
  // `status` belongs to the answer of an HTTP fault, which is `{ status, error }` in place of the
  // envelope.
  return (await answer.json()) as { code: number; msg: string; data: unknown; status?: number }
}
const api = (path: string, options?: Parameters<typeof call>[1]) => call(`/customer/userapi/test/${path}`, options)
const office = (request: string, body: object) => call(`/sandbox/${request}`, { body })

// Brings bill 1 back to unpaid. The tests of steps and payments pay it, and the ones after them
// start from an unpaid bill.
beforeEach(() => office('fresh', {}))

test('every resource loads', () => {
  // The import loop in `server.ts` catches the error of a resource file that does not load and
  // carries on, so this check is what makes the tests fail then.
  expect(brokenFiles).toEqual([])
})

test('a duplicate resource, a duplicate group of steps and an unknown drawing each throw an error', () => {
  expect(() => resource(testApi, { me: () => '' })).toThrow('Two resources answer POST /test/me')
  expect(() => steps('test', bills, bill => bill.id)).toThrow('Two groups of steps')
  expect(() => picturePath('tomato green-pear')).toThrow(/no drawing "green-pear".*pear/)
})

/** Never called. Each line is a mistake that the type check must find: if it accepts one, `npm run types` fails. */
export function mistakes() {
  // @ts-expect-error another shape than the operation's
  resource(testApi, { find: () => ({ id: '1' }) })
  // @ts-expect-error rows under `data`, not a bare list
  resource(testApi, { list: () => bills.rows })
  // @ts-expect-error an answer that the operation does not describe
  resource(testApi, { broken: () => 1 })
  // @ts-expect-error no such field in the input
  resource(testApi, { open: ({ text }) => text('wort') })
  // @ts-expect-error no such operation
  resource(testApi, { fnid: () => undefined })
}

test('identifies the caller by the session, whatever else a request says', async () => {
  const lin = { userId: people.lin.id, phone: people.lin.phone, token: tokenOf(people.lin) }
  // The body names lin in three ways, even with a valid token, but the header holds chen's token
  // and decides. The next request has the same body and no header, and gets 401.
  expect(await api('me', { as: people.chen, body: lin })).toMatchObject({ code: 200, data: people.chen.phone })
  expect(await api('me', { body: lin })).toMatchObject({ code: 401 })
  expect(await api('common/open?word=你好')).toMatchObject({ code: 200, data: '你好' })
  const { id: enterpriseId, name } = enterprises.shanlan
  expect(await api('member', { as: people.lin, body: { enterpriseId } })).toMatchObject({ code: 200, data: name })
  expect(await api('member', { as: people.chen, body: { enterpriseId } })).toMatchObject({
    msg: '您还没有通过该企业的认证',
  })
})

test('refuses with varying codes, as real parks do, and with 401 if the caller is not signed in', async () => {
  const as = people.lin
  // The ids are in the path because the code of a refusal is derived from the path, which excludes
  // the query. With `find?id=7` and so on, the three requests would share one code.
  const codes = await Promise.all(['7', '8', '9'].map(async id => (await api(`bill/${id}`, { as })).code))
  expect(codes.sort()).toEqual([300, 500, 50003])
  // The operation is public, yet its refusal has the code 401, because the request carries no
  // token.
  expect(await api('common/open')).toEqual({ code: 401, msg: '没有内容', data: null })
})

test('reports a failure as JSON, or as a web page if somebody has opened a link in a browser', async () => {
  const as = people.lin
  expect(await api('find?id=9', { as })).toMatchObject({ msg: '记录不存在或已被删除', data: null })
  expect(await api('nowhere', { as })).toMatchObject({ code: 40404 })
  const lostPass = new Request('http://park/userapi/common/inviteDetail?modelId=9', {
    headers: { accept: 'text/html,*/*' },
  })
  expect(await (await handle(lostPass)).text()).toContain('<h2>没有找到这张访客通行证')
  // Keeps the expected crash out of the test output and lets the test count its one report.
  const logged = vi.spyOn(console, 'error').mockReturnValue()
  expect(await api('broken', { as, body: {} })).toMatchObject({ code: 50000, data: null })
  expect(logged).toHaveBeenCalledOnce()
  // Taking the trouble also empties the list, hence the second, empty result. The two refusals
  // above leave no entry: the journal holds unknown operations and crashes.
  expect(takeTrouble()).toEqual(['unknown: GET /test/nowhere', expect.stringContaining('crashed: POST /test/broken')])
  expect(takeTrouble()).toEqual([])
})

test('the office page can make operations fail, for a number of requests or until the fault is mended', async () => {
  const as = people.lin
  // `times: 1` is used up by the first request, so the second one succeeds without any mending.
  await office('fault', { operation: 'POST /test/me', code: 50003, msg: '稍后再试', times: 1 })
  expect(await api('me', { as, body: {} })).toMatchObject({ code: 50003, msg: '稍后再试' })
  expect(await api('me', { as, body: {} })).toMatchObject({ code: 200 })
  // `*` covers the operations of the app but not the office routes, which are mounted beside them;
  // otherwise the next `office` call could not replace the fault.
  await office('fault', { operation: '*', http: 502 })
  expect(await api('find?id=1', { as })).toMatchObject({ status: 502 })
  // `handle` gets no connection here, so `hangUp` throws, and `app.onError` passes the error on as
  // a rejected promise.
  await office('fault', { operation: '*', offline: true })
  await expect(api('find?id=1', { as })).rejects.toThrow('fetch failed')
  // Blanking keeps the id and the total and sets the other fields to null. The operation under
  // `except` still answers in full.
  await office('fault', { operation: '*', blank: true, except: ['/test/bill/1'] })
  expect((await api('list', { as, body: {} })).data).toEqual({
    data: [{ id: '1', payerId: null, isPaid: null }],
    total: 1,
  })
  expect(await api('bill/1', { as })).toMatchObject({ data: { isPaid: false } })
  // A fault with no effect named takes the place of the last one, which mends the operations.
  await office('fault', { operation: '*' })
  expect(await api('find?id=1', { as })).toMatchObject({ code: 200 })
})

test('a step of the office page runs only while the record waits for it, and only with the text that it asks for', async () => {
  // A text of spaces counts as missing, and the message is built from the label in `ask`.
  expect(await office('step', { group: 'test', step: '收款', text: ' ' })).toMatchObject({
    code: 300,
    msg: '请先填写方式',
  })
  expect(await office('step', { group: 'test', step: '收款', text: '现金' })).toMatchObject({ code: 200 })
  expect(await api('find?id=1', { as: people.lin })).toMatchObject({ data: { isPaid: true, note: '现金' } })
  expect(await office('step', { group: 'test', step: '收款' })).toMatchObject({ code: 300 })
})

const order = (as: { id: string }, totalFee: number) =>
  call('/customer/userapi/pay/getPayOrderInfo', { as, body: { orderType: 'test', recordIdSystem: '1', totalFee } })
/**
 * Hands the data of an order's answer back to the office page together with the outcome, as if the
 * payer had finished there.
 */
const pay = ({ data }: { data: unknown }, outcome: string) => office('pay', { ...(data as object), outcome })

test('a payment order needs the right amount and the right payer, and cannot be paid twice', async () => {
  expect(await order(people.lin, 1)).toMatchObject({ msg: '支付金额与订单不符，请刷新后重试' })
  expect(await order(people.chen, 1250)).toMatchObject({ msg: '无需支付' })
  // Both orders are made while the bill is unpaid, so both are accepted. The check for a paid bill
  // has to happen again at payment, as the last line shows.
  const [first, second] = [await order(people.lin, 1250), await order(people.lin, 1250)]
  // A cancelled or failed attempt leaves the order open: the same order is paid afterwards.
  await pay(first, 'cancelled')
  await pay(first, 'failed')
  expect(bills.get('1').isPaid).toBe(false)
  // With the outcome `unknown`, the money has been paid all the same, and the bill is settled.
  expect(await pay(first, 'unknown')).toMatchObject({ code: 200 })
  expect(bills.get('1').isPaid).toBe(true)
  expect(await pay(first, 'paid')).toMatchObject({ code: 300 })
  expect(await pay(second, 'paid')).toMatchObject({ code: 300 })
})

test('a bill can be paid twice, by two payment orders, while the notice of the first payment is late', async () => {
  // A late notice separates the charge from `settle`: the payment is recorded, but the bill stays
  // unpaid, so a second order passes the check in `payable`.
  await office('switch', { name: 'paymentNotice', value: 'late' })
  await pay(await order(people.lin, 1250), 'paid')
  expect(bills.get('1').isPaid).toBe(false)
  await pay(await order(people.lin, 1250), 'unknown')
  const charge = { orderType: 'test', recordIdSystem: '1', fee: 1250 }
  // `toMatchObject` compares the length of arrays, so this demands exactly two charges.
  expect(await office('charges', {})).toMatchObject({ data: [charge, charge] })
  expect(await office('step', { group: '支付通知', step: '送达' })).toMatchObject({ code: 200 })
  expect(bills.get('1').isPaid).toBe(true)
})

test('stores an uploaded file, and sends it as a whole or in parts', async () => {
  // `call` sends JSON, so the upload builds its own request. It sets no content type, because
  // `Request` derives one from the form, including the boundary that the parser needs.
  const body = new FormData()
  body.append('fileType', '10')
  body.append('file', new File(['0123456789'], 'note.txt', { type: 'text/plain' }))
  const answer = await handle(
    new Request('http://park/customer/userapi/file/uploadFile', {
      method: 'POST',
      body,
      headers: { token: tokenOf(people.lin) },
    }),
  )
  const { data } = (await answer.json()) as { data: { normalUrl: string; suffix: string } }
  expect(data.suffix).toBe('txt')
  const base = (await call('/customer/userapi/file/gainBaseUrl')) as { data: { baseUrl: string } }
  const file = (headers = {}) => handle(new Request(`http://${base.data.baseUrl}/${data.normalUrl}`, { headers }))
  expect(await (await file()).text()).toBe('0123456789')
  // Both ends of a range are included: bytes 2 to 4 of `0123456789` are the three characters
  // `234`, sent with status 206.
  const part = await file({ range: 'bytes=2-4' })
  expect([part.status, await part.text()]).toEqual([206, '234'])
})

test('draws the subject that the path of a picture names', async () => {
  const drawn = async (subject: string) =>
    (await handle(new Request(`http://park/files/${picturePath(subject)}`))).text()
  // The number is accepted beside the name of a drawing, although `picturePath` throws for an
  // unknown name.
  expect(await drawn('tomato 2')).toContain(findDrawing('tomato'))
  expect(await drawn('hot-beverage croissant')).toContain(findDrawing('croissant'))
})

// Without input, the page is the first with ten rows. Numbers may arrive as text, as they do from
// a query. Page 3 of size 5 skips ten of the twelve rows and returns two; page 4 would skip
// fifteen and gives null, not an empty list. A page number of 0 and a negative size both count as
// 1.
test.each([
  [{}, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]],
  [{ pageNum: '2', pageSize: '5' }, [6, 7, 8, 9, 10]],
  [{ pageNum: 3, pageSize: 5 }, [11, 12]],
  [{ pageNum: 4, pageSize: 5 }, null],
  [{ pageNum: 0, pageSize: -1 }, [1]],
])('returns the page of a list that %o asks for', (input, data) => {
  expect(page([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], input)).toEqual({ data, total: 12 })
})
