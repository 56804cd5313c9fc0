/*
 * Plays whole payments through `usePayFlow` on test pages, and checks what the user reads, which
 * callbacks of the page run and what is charged. A test opens a page, taps to pay without awaiting
 * it, settles the provider's answer, and then answers the dialog, often after moving the clock on.
 * The payment store outlives a page, so a second page or a second tap shows what the first payment
 * has left behind.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { goBack, pause, topPage } from '@/platform'
import { paymentFailure } from '@/platform/payment'
import { usePaymentStore, useUserStore } from '@/store'
import { answerDialog as answer } from '../../../test/answerDialog'
import { openPayPage, settle, till, usePayPages, type Sent } from '../../../test/payPage'
import type { Standing } from './standing'

const toasts = vi.hoisted((): string[] => [])
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  toast: (text: string) => void toasts.push(text),
}))

usePayPages()
beforeEach(() => void (toasts.length = 0))

const order = { id: 'A' }
const cancelled = paymentFailure('cancelled', 'wxpay')
const unknown = paymentFailure('unknown', 'wxpay')
/**
 * Longer than the flow waits for a record (a reading after 17 s comes too late below), and long
 * enough for that late reading to arrive as well.
 */
const longEnough = 20_000

/**
 * Dialogs are compared as title, bar and content, so one without a title starts with the bar.
 */
const inDoubt = '是否继续支付|您在 14:05 支付过 ￥19.90，结果尚未确认'
const confirming = '订单已支付|您在 14:05 已支付 ￥19.90，正在等待园区确认'
const lost = '|支付结果未知!请在微信的账单中查看是否已扣款'
const failed = '支付失败|是否继续支付'
const over = '|订单已关闭，请重新下单'
const overAndLost = '|订单已关闭。您在 14:05 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款'

/**
 * In each row: the end of the test's name, the error with which the provider ends the payment (undefined if it is
 * paid), what the order's record says, and the dialogs after this payment and after a second tap to pay.
 */
test.each<[string, Error | undefined, Standing, string?, string?]>([
  ['paid, as its record says at once', undefined, 'paid'],
  ['paid, while its record says unpaid', undefined, 'unpaid', undefined, confirming],
  ['unknown, but paid by its record', unknown, 'paid'],
  ['unknown, while its record says unpaid', unknown, 'unpaid', lost, inDoubt],
  ['unknown, and closed', unknown, 'closed', overAndLost, overAndLost],
  ['unknown, and refunded', unknown, 'refunded', '|订单已退款，如仍需要请重新下单'],
  ['ended without a code', Object.assign(new Error('Network unavailable')), 'unpaid', lost, inDoubt],
  ['cancelled', cancelled, 'unpaid', failed],
  ['refused', paymentFailure('failed', 'wxpay'), 'unpaid', failed],
  ['cancelled, but paid by an earlier attempt', cancelled, 'paid'],
  ['cancelled, and closed', cancelled, 'closed', over],
])(
  'the next tap pays at once only if the first payment has failed or was refunded: it is %s',
  async (_, outcome, standing, said, saidAgain) => {
    const options = { standing: async () => standing }
    const first = await openPayPage(options)
    void first.payment.pay(order)
    await settle(outcome)
    await vi.advanceTimersByTimeAsync(longEnough)
    // Either source is enough: a payment that the provider calls cancelled still counts as paid if
    // the record says so, since the flow reads the record after a failure too.
    const isPaid = !outcome || standing === 'paid'
    expect([await answer('cancel'), first.paid.mock.calls.length]).toEqual([said, Number(isPaid)])
    expect(first.closed).toHaveBeenCalledTimes(Number(standing === 'closed' || standing === 'refunded'))

    // For an order that reads as paid, the backend refuses another payment.
    const refuse = () => Promise.reject({ code: 300, msg: '订单已支付' })
    // If the record says "paid", nothing is asked before `order` runs. Its refusal has a code,
    // which makes the flow read the record and call `paid` on the second page.
    const second = await openPayPage({ ...options, ...(standing === 'paid' && { order: refuse }) })
    void second.payment.pay(order)
    // Even "confirm" must not pay again while a paid order waits for its record: the charges stay
    // at one.
    expect(await answer(saidAgain === confirming ? 'confirm' : 'cancel')).toBe(saidAgain)
    // Closed and refunded orders are sent again too if no attempt is in doubt: the record is then
    // not read before `order`.
    const isSentAgain = !saidAgain && !isPaid
    expect([till.charged.length, second.paid.mock.calls.length]).toEqual([
      isSentAgain ? 2 : 1,
      Number(standing === 'paid'),
    ])
  },
)

// At 17 s the look-up has given up, so the user reads `lost` and `paid` is not called, yet the
// late reading still removes the attempt.
test.each([
  [6000, undefined, 1],
  [9000, undefined, 1],
  [17_000, lost, 0],
])(
  'a record that says "paid" only after %i ms ends the attempt, though the page shows another order by then',
  async (time, said, times) => {
    let shown = 'A'
    async function standing(): Promise<Standing> {
      await pause(time)
      // The page moves on before the answer arrives, so the attempt has to be ended under the key
      // it began with, `mall:A`, not under the one that `orderId` gives now.
      shown = 'B'
      return 'paid'
    }
    const { payment, paid } = await openPayPage({ orderId: () => shown, standing })
    void payment.pay(order)
    await settle(unknown)
    await vi.advanceTimersByTimeAsync(longEnough)
    expect([await answer('confirm'), paid.mock.calls.length]).toEqual([said, times])
    expect(usePaymentStore().readAttemptOf('mall:A')).toBeUndefined()
  },
)

test('a top-up may follow another without a question, unless the result of the last one is unknown', async () => {
  const { payment } = await openPayPage({ standing: null, repeats: true })
  // Each pair is the provider's answer and the question expected before that payment. The unknown
  // result of the second is asked about at the third; the third is paid, so the fourth needs no
  // question.
  for (const [outcome, asked] of [[undefined], [unknown], [undefined, inDoubt], [undefined]] as const) {
    void payment.pay(order)
    expect(await answer('confirm')).toBe(asked)
    await settle(outcome)
    expect(await answer('confirm')).toBe(outcome && lost)
  }
  expect(till.charged).toHaveLength(4)
})

test('the user can go back while the result is looked up, and a toast then tells that the payment succeeded', async () => {
  const readings: Standing[] = ['unpaid', 'unpaid', 'paid']
  const { payment, paid } = await openPayPage({ standing: async () => readings.shift()! })
  void payment.pay(order)
  await settle(unknown)
  expect(topPage.value?.state.steps).toEqual(['正在确认支付结果'])
  await goBack()
  await vi.advanceTimersByTimeAsync(longEnough)
  expect([toasts, paid.mock.calls.length, payment.isBusy]).toEqual([['支付成功'], 1, false])
})

test('a payment that ends after the user has left its page does not lock the page that is on top by then', async () => {
  const { payment } = await openPayPage()
  void payment.pay(order)
  // Lets the provider open first: if the user left earlier, `beforeOpening` would keep it closed.
  await flushPromises()
  await goBack()
  await settle(unknown)
  expect(topPage.value?.state.steps).toEqual([])
  await vi.advanceTimersByTimeAsync(longEnough)
  expect([toasts, await answer('confirm')]).toEqual([[lost.slice(1)], undefined])
})

test('a user who goes back while the order is made reads where to find the order, and no provider opens', async () => {
  let make = (_order: Sent) => {}
  const made = new Promise<Sent>(resolve => (make = resolve))
  const { payment } = await openPayPage({ order: () => made, waiting: '可在订单中支付' })
  void payment.pay(order)
  await flushPromises()
  await goBack()
  make({ fen: 1990 })
  await flushPromises()
  expect([toasts, till.charged]).toEqual([['可在订单中支付'], []])
})

test('a user who may have paid, and goes back before the same order is paid again, does not read that it is unpaid', async () => {
  let [read, refuse] = [(_standing: Standing) => {}, (_reason: object) => {}]
  const options = { waiting: '订单尚未支付', order: () => new Promise<Sent>((_, reject) => (refuse = reject)) }
  const first = await openPayPage({ ...options, standing: () => new Promise(resolve => (read = resolve)) })
  // Leaves an attempt in doubt, and the tap follows a minute later. While it is in doubt, the
  // option `waiting` is not shown, as it would call the order unpaid.
  usePaymentStore().begin('mall:A', 1990)
  vi.setSystemTime(Date.now() + 60_000)
  void first.payment.pay(order)
  await flushPromises()
  await goBack()
  read('unpaid')
  const second = await openPayPage(options)
  void second.payment.pay(order)
  expect(await answer('confirm')).toBe(inDoubt)
  await goBack()
  // A plain object without a code is a lost answer, not a refusal, so no record is read and the
  // toast says that no reply came.
  refuse({ message: 'request:fail timeout' })
  await flushPromises()
  expect(toasts).toEqual(['已离开页面，未提交', '未收到答复，请稍后重试'])
})

test('no other amount is charged than the one on the button', async () => {
  let fen = 1990
  // `order` also raises the price on the page. The flow noted 1990 before calling it and gets
  // 9900, so it stops; the second tap compares 9900 with 9900 and pays.
  const { payment } = await openPayPage({ shownFen: () => fen, order: () => ({ fen: (fen = 9900) }) })
  await payment.pay(order)
  expect([toasts, till.charged]).toEqual([['金额有变化，请确认后再支付'], []])
  void payment.pay(order)
  await settle()
  expect(till.charged).toEqual([{ fen: 9900 }])
})

test('if the provider says "paid" after the app has said "unknown", the payment counts, and the user is told on any page', async () => {
  let pay = () => {}
  const late = new Promise<void>(resolve => (pay = resolve))
  const { payment, paid } = await openPayPage()
  void payment.pay(order)
  await settle(paymentFailure('unknown', 'wxpay', late))
  await vi.advanceTimersByTimeAsync(longEnough)
  expect(await answer('confirm')).toBe(lost)
  await goBack()
  pay()
  await flushPromises()
  expect([toasts, paid.mock.calls.length, await answer('confirm')]).toEqual([
    ['您在 14:05 已支付 ￥19.90'],
    1,
    undefined,
  ])
  // The attempt stays, now marked as paid, because the record has not confirmed it yet.
  expect(usePaymentStore().readAttemptOf('mall:A')?.isPaid).toBe(true)
})

test.each<[Standing, string?]>([['paid'], ['closed', over]])(
  'if an order was %s on another device, the app reads that from its record, and shows no refusal by the backend',
  async (standing, said) => {
    const refuse = () => Promise.reject({ code: 500, msg: '请求错误' })
    const { payment, paid, closed } = await openPayPage({ order: refuse, standing: async () => standing })
    void payment.pay(order)
    expect([await answer('confirm'), paid.mock.calls.length, closed.mock.calls.length]).toEqual([
      said,
      Number(!said),
      Number(!!said),
    ])
    expect([toasts, till.charged]).toEqual([[], []])
  },
)

const signIn = (token: string, md5UserId: string) => Object.assign(useUserStore(), { token, md5UserId })

// In the last row the user has left the page, so the message would be a toast, and `usePayEnds`
// drops that for a different `md5UserId`.
test.each<[string, string, string, boolean, string?]>([
  ['no dialog covers the sign-in page', '', 'one', false],
  ['the same user is told after signing in again', 'second', 'one', false, failed],
  ['somebody else is not told', 'second', 'two', true],
])('if a payment fails after its login has ended, %s', async (_, token, user, isLeft, said) => {
  // Has to come before the page opens, since `usePayEnds` keeps the token and user of that moment
  // to compare with later.
  signIn('first', 'one')
  const { payment } = await openPayPage()
  void payment.pay(order)
  await flushPromises()
  signIn(token, user)
  if (isLeft) await goBack()
  await settle(cancelled)
  expect([await answer('cancel'), toasts]).toEqual([said, []])
})

test('if the login ends while the order is made, the page shows no refusal', async () => {
  signIn('first', 'one')
  const refused = vi.fn()
  async function endLogin(): Promise<undefined> {
    signIn('', 'one')
    // A plain object, like a failed request: `makeOrder` would rethrow an `Error` as a mistake in
    // the program.
    throw { code: 401, msg: '' }
  }
  const { payment } = await openPayPage({ order: endLogin, refused })
  await payment.pay(order)
  expect(refused).not.toHaveBeenCalled()
})

test('what one user may have paid is told to that user alone, not to the next one on the same phone', async () => {
  const { payment } = await openPayPage()
  const session = useUserStore()
  session.lastUserId = 'one'
  usePaymentStore().begin('mall:A', 1990)
  // The attempt was begun under `one`. It is hidden from `two`, and a payment by `two` for the
  // same order does not clear it.
  session.lastUserId = 'two'
  void payment.pay(order)
  expect(await answer('cancel')).toBeUndefined()
  await settle()
  session.lastUserId = 'one'
  void payment.pay(order)
  expect(await answer('cancel')).toBe(inDoubt)
})
