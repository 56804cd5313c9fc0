/*
 * Checks when a user is asked before ordering the same things twice, and when a late failure still
 * deserves a notice. The tests send an order with `sendOrder` from one page, go on to another, and
 * settle the request by hand at a chosen moment. What `mayOrderAnew` then asks, or whether
 * `isTold` holds for the error, shows what was remembered. The list of sent orders outlives a
 * test, so tests use different user ids to keep their orders apart.
 */
import { enableAutoUnmount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { goBack } from '@/platform'
import { usePaymentStore, useUserStore } from '@/store'
import { isTold } from '@/util/request'
import { answerDialog } from '../../../test/answerDialog'
import { inPage } from '../../../test/inPage'
import { openPage } from '../../../test/madeUpPages'
import { mayOrderAnew } from './earlierPayment'
import { sendOrder } from './sentOrders'

enableAutoUnmount(afterEach)
beforeEach(() => {
  localStorage.clear()
  // Only `Date` is faked: the clock stands at 14:05, the time that the question quotes, until a
  // test moves it, while real timers keep running.
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 14, 5), toFake: ['Date'] })
})
afterEach(() => void vi.useRealTimers())

/** What may happen after the user has ordered a cup and gone back. */
type Event = 'form' | 'answer' | 'lost answer' | 'refusal' | 'payment' | 'hour' | 'other user'

test.each<[string, Event[], boolean]>([
  ['before the first order is answered', ['form'], true],
  ['in a form that was open before the answer', ['form', 'answer'], true],
  ['in a form that was opened after the answer', ['answer', 'form'], false],
  ['after a lost answer', ['lost answer', 'form'], true],
  ['after a refusal', ['form', 'refusal'], false],
  ['after paying for the first', ['form', 'answer', 'payment'], false],
  ['an hour later', ['form', 'hour'], false],
  ['as another user', ['form', 'other user'], false],
])(
  'who orders the same again %s is asked about the first order, if its goods may be ordered twice',
  async (name, events, isAsked) => {
    await inPage(() => {})
    const session = useUserStore()
    session.lastUserId = name
    let [answer, fail] = [() => {}, (_reason: object) => {}]
    const reply = new Promise<void>((resolve, reject) => ([answer, fail] = [resolve, reject]))
    // The order is remembered before its request starts, so it counts even while `reply` is
    // pending. The `catch` lets the failing events await `sent` without throwing.
    const sent = sendOrder('voucher', ['cup'], () => reply).catch(() => {})
    await goBack()

    const happen: Record<Event, () => unknown> = {
      form: () => openPage('/page'),
      answer: () => (answer(), sent),
      'lost answer': () => (fail({ message: 'request:fail' }), sent),
      refusal: () => (fail({ code: 300, msg: '已售罄' }), sent),
      payment() {
        // Hearing of the payment ends the attempt, but it must still count as begun since the
        // order, or the open form would ask.
        usePaymentStore().begin('voucher:A', 1990, ['cup'])
        usePaymentStore().hear(['voucher:A'])
      },
      // Exactly one hour is already too old, since an order's age must be below 3,600,000 ms.
      hour: () => vi.setSystemTime(Date.now() + 3_600_000),
      'other user': () => (session.lastUserId = 'somebody else'),
    }
    // Each event finishes before the next: the pages open at the answer decide whether a form may
    // still offer the cup.
    for (const event of events) await happen[event]()

    const order = (thing: string) =>
      mayOrderAnew({ kind: 'voucher', things: [thing], standingOf: async () => 'paid', step: '购买' })
    void order('cup')
    expect(await answerDialog('cancel')).toBe(
      isAsked ? '是否继续购买|您在 14:05 提交过相同的订单，可能已成功' : undefined,
    )
    expect(await order('tea'), 'another thing').toBe(true)
    // The earlier "cancel" recorded no consent, so the question returns. "confirm" adds the cup to
    // `agreed`, which silences the third try.
    void order('cup')
    expect(!!(await answerDialog('confirm')), 'after a no').toBe(isAsked)
    expect(await order('cup'), 'after a yes').toBe(true)
  },
)

test.each<[string, string[], object, boolean]>([
  ['told', [], { code: 300, msg: '已售罄' }, false],
  ['not told if the same was ordered again on another page', ['cup', 'tea'], { code: 300, msg: '已售罄' }, true],
  ['told if only a part of it was ordered again', ['cup'], { code: 300, msg: '已售罄' }, false],
  ['told if its answer was lost', ['cup', 'tea'], { message: 'request:fail' }, false],
])('after the user has left the page, the failure of an order is %s', async (name, again, failure, isPassedOver) => {
  await inPage(() => {})
  useUserStore().lastUserId = name
  let fail = (_reason: object) => {}
  const first = sendOrder('voucher', ['cup', 'tea'], () => new Promise((_, reject) => (fail = reject)))
  await goBack()
  await openPage('/other')
  // Only an order with a later time counts as another try; on the standing clock both would have
  // the same one.
  vi.setSystemTime(Date.now() + 1000)
  await sendOrder('voucher', again, async () => {})
  fail(failure)
  expect(isTold(await first.catch((reason: unknown) => reason))).toBe(isPassedOver)
})

test.each([
  ['', async () => {}, false],
  [', unless the second one was refused', () => Promise.reject({ code: 300, msg: '系统繁忙' }), true],
])(
  'who repeats an order on its page after a lost answer is not asked about it on the next page%s',
  async (name, second, isAsked) => {
    await inPage(() => {})
    useUserStore().lastUserId = `repeats${name}`
    await sendOrder('voucher', ['cup'], () => Promise.reject({ message: 'request:fail' })).catch(() => {})
    // A success marks the first order as agreed, because both came from the same page. A refusal
    // removes only the second, so the unanswered first one still raises the question.
    await sendOrder('voucher', ['cup'], second).catch(() => {})
    await openPage('/page')
    void mayOrderAnew({ kind: 'voucher', things: ['cup'], standingOf: async () => 'unpaid', step: '购买' })
    expect(!!(await answerDialog('cancel'))).toBe(isAsked)
  },
)
