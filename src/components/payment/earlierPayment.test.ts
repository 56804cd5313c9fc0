/*
 * Checks when a user is asked before ordering the same thing again, and what the question says. A
 * test starts payment attempts in the store, may report one as paid, then calls `mayOrderAnew`
 * with a made-up `standingOf` and answers the dialog while that call is still pending. The answer
 * decides the returned boolean, and the store keeps what later calls will find. The clock is faked
 * because the wording depends on the age of an attempt.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usePaymentStore } from '@/store'
import { answerDialog } from '../../../test/answerDialog'
import { inPage } from '../../../test/inPage'
import { mayOrderAnew } from './earlierPayment'
import { readAttempts, type Standing } from './standing'

enableAutoUnmount(afterEach)
beforeEach(() => {
  localStorage.clear()
  // Months count from 0, so this is 5 January. Timers not listed here stay real, so waiting for
  // promises does not depend on the faked clock.
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 14, 5), toFake: ['Date', 'setTimeout', 'setInterval'] })
})
afterEach(() => void vi.useRealTimers())

/** Who has told the app that the earlier order is paid, in the sequence in which they did so. Empty: nobody has. */
type Told = ('record' | 'provider')[]

/**
 * In each row: the end of the test's name, who has told the app that the earlier order is paid, the order's standing
 * now (or the error when its record is read), and the question that the user is asked, if any.
 */
test.each<[string, Told, Standing | object, string?]>([
  ['may be paid', [], 'unpaid', '是否继续购买|您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认'],
  ['gives no answer', [], { code: 300 }, '是否继续购买|您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认'],
  ['turns out to be paid', [], 'paid', '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90'],
  [
    'has not heard of its payment',
    ['provider'],
    'unpaid',
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理',
  ],
  [
    'ran out before it heard of its payment',
    ['provider'],
    'overdue',
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款',
  ],
  [
    'was closed',
    [],
    'closed',
    '是否继续购买|原订单已关闭。您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款',
  ],
  [
    'was closed before it heard of its payment',
    ['provider'],
    'closed',
    '订单已支付|原订单已关闭。您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款',
  ],
  ['is paid, as the user knows', ['provider'], 'paid'],
  ['had heard of its payment before the provider said so, and is due again', ['record', 'provider'], 'unpaid'],
  [
    'gives no answer, and is paid',
    ['provider'],
    { message: 'timeout' },
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理',
  ],
  ['was refunded', [], 'refunded'],
])(
  'before the same thing is ordered again, the app asks only if the first payment was in doubt: the first order %s',
  async (_, told, standing, said) => {
    await inPage(() => {})
    const payments = usePaymentStore()
    // The attempt is 40 days old by the time of the question. That is past both the 24 hours of
    // waiting for the park and the 5 minutes allowed for an overdue order, and it makes the text
    // carry the date as well as the time.
    vi.setSystemTime(new Date(2025, 10, 26, 14, 5))
    const attempt = payments.begin('voucher:A', 1990, ['ten off'])
    const tell = { record: () => payments.hear(['voucher:A']), provider: () => payments.markPaid(attempt) }
    for (const source of told) tell[source]()
    // Two decoys: the same kind for another thing, and the same thing under another kind. Neither
    // may be read or asked about, which the list of ids passed to `standingOf` proves below.
    payments.begin('voucher:B', 1990, ['two off'])
    payments.begin('mall:C', 1990, ['ten off'])
    vi.setSystemTime(new Date(2026, 0, 5, 14, 5))
    const standingOf = vi.fn(async (_id: string) => {
      if (typeof standing === 'object') throw standing
      return standing
    })
    // Not awaited yet: the promise stays pending until the dialog is answered.
    const asked = mayOrderAnew({ kind: 'voucher', things: ['ten off'], standingOf, step: '购买' })
    // Picks the button that stops, which differs by question: cancel for 是否…, confirm for 订单已支付.
    // So a row with a question must return false, and a row without one true.
    expect(await answerDialog(said?.startsWith('是否') ? 'cancel' : 'confirm')).toBe(said)
    const isHeardBefore = told[0] === 'record'
    expect([await asked, standingOf.mock.calls.map(([id]) => id)]).toEqual([!said, isHeardBefore ? [] : ['A']])

    // `readAttempts` must not answer `unpaid` for an order that it could not read: the order may be paid, and a page
    // could then offer to pay it again.
    const isHeard = isHeardBefore || standing === 'paid' || standing === 'refunded'
    // A failed read must come back as undefined. Declining keeps the attempt, so it is found again
    // here unless its payment has been heard of.
    const read = typeof standing === 'object' ? undefined : standing
    const left = await readAttempts('voucher', ['ten off'], standingOf)
    expect(left.map(one => one.standing)).toEqual(isHeard ? [] : [read])
  },
)

test('the app asks once about each earlier payment, first about those that the provider has confirmed', async () => {
  await inPage(() => {})
  const payments = usePaymentStore()
  payments.begin('mall:A', 1000, ['tomatoes'])
  payments.markPaid(payments.begin('mall:B', 2000, ['tomatoes']))
  for (const said of ['已支付 ￥20.00，园区尚未确认', '支付过 ￥10.00，结果尚未确认', undefined]) {
    const asked = mayOrderAnew({ kind: 'mall', things: ['tomatoes'], standingOf: async () => 'closed', step: '下单' })
    // Here the answer is to go on, so the buttons are the reverse of those in the table above:
    // cancel means 仍要下单 once the payment is certain. Agreeing silences that one attempt, so the
    // next round reaches the other, and the third round asks nothing.
    const question = await answerDialog(said?.startsWith('已') ? 'cancel' : 'confirm')
    expect([question?.includes(said ?? '') ?? true, await asked]).toEqual([true, true])
    // Needed because the check above also passes when no dialog appears.
    expect(!question).toBe(!said)
  }
  // Agreeing ends only the questions: the attempt itself can still be looked up by its order.
  expect(payments.readAttemptOf('mall:A')).toBeDefined()
})

test('if the provider confirms the earlier payment while the user is asked about it, a second question says so', async () => {
  await inPage(() => {})
  const payments = usePaymentStore()
  const attempt = payments.begin('voucher:A', 1990, ['ten off'])
  const asked = mayOrderAnew({ kind: 'voucher', things: ['ten off'], standingOf: async () => 'unpaid', step: '购买' })
  // Lets the first question open before the payment is marked as paid; otherwise there would be no
  // answer given in ignorance to ask about again.
  await flushPromises()
  payments.markPaid(attempt)
  expect(await answerDialog('confirm')).toBe('是否继续购买|您在 14:05 支付过 ￥19.90，结果尚未确认')
  // Confirm meant going on in the first question, but means 不再购买 in this one, hence the false
  // below.
  expect(await answerDialog('confirm')).toBe('订单已支付|您在 14:05 已支付 ￥19.90，正在等待园区确认')
  expect(await asked).toBe(false)
})
