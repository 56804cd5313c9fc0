/*
 * Checks a try to pay that is overtaken by something the user does elsewhere. The tests hold back
 * the order or the provider with promises that they resolve by hand, act as another tab or page in
 * the gap, and then let the first try continue. What counts is which question or toast appears and
 * whether `till.charged` grows. Tabs are imitated by separate Pinia stores over the same browser
 * storage.
 */
import { flushPromises } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { goBack } from '@/platform'
import { paymentFailure } from '@/platform/payment'
import { usePaymentStore } from '@/store'
import { answerDialog as answer } from '../../../test/answerDialog'
import { openPage } from '../../../test/madeUpPages'
import { openPayPage, till, usePayPages, type Sent } from '../../../test/payPage'
import { sendOrder } from './sentOrders'
import type { Standing } from './standing'

// While a page is about to open the provider, the user pays in another browser tab or on another page.

const toasts = vi.hoisted((): string[] => [])
// The rest of the platform module stays real. Vitest moves this call above the imports, so
// `toasts` has to come from `vi.hoisted` to exist in time.
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  toast: (text: string) => void toasts.push(text),
}))

usePayPages()
// Emptied in place, because the mocked `toast` keeps pushing to this same array.
beforeEach(() => void (toasts.length = 0))

const order = { id: 'A' }
const inDoubt = '是否继续支付|您在 14:05 支付过 ￥19.90，结果尚未确认'

test.each<[string, boolean, Standing, string | undefined, string[]]>([
  ['asks', false, 'unpaid', inDoubt, []],
  ['tells a user who has left its page that the first one has paid', true, 'paid', undefined, ['支付成功']],
])('a second browser tab does not pay the same order at once, but %s', async (_, leaves, standing, said, notices) => {
  let make = () => {}
  // Holds the try between the tap and the opening of the provider, until `make` is called.
  till.fetched = new Promise<void>(resolve => (make = resolve))
  const { payment } = await openPayPage({ standing: async () => standing })
  void payment.pay(order)
  await flushPromises()
  // Nothing is recorded yet, so a check at the tap had nothing to find. The question below can
  // only come from a check made after the wait.
  expect(usePaymentStore().attempts).toEqual([])
  // Stands in for another tab, which has a store of its own and shares only the browser's storage.
  usePaymentStore(createPinia()).begin('mall:A', 1990)
  if (leaves) await goBack()
  make()
  // Without a dialog the answer is undefined, as for the user who has left: they get a toast
  // instead. Neither case may charge anything.
  expect([await answer('cancel'), toasts, till.charged]).toEqual([said, notices, []])
})

test('if two browser tabs ask about the same doubtful payment, only one of them pays again without another question', async () => {
  const otherTab = usePaymentStore(createPinia())
  otherTab.begin('mall:A', 1990)
  const { payment } = await openPayPage()
  void payment.pay(order)
  await flushPromises()
  vi.setSystemTime(Date.now() + 60_000)
  // The other tab starts its own second try while this page's question is open, so the consent
  // given here no longer covers what has happened.
  otherTab.begin('mall:A', 1990)
  expect([await answer('confirm'), till.charged]).toEqual([inDoubt, []])
  // The question returns and still names 14:05, although the other tab's latest try began at
  // 14:06. Only this second consent leads to a charge.
  expect(await answer('confirm')).toBe(inDoubt)
  expect(till.charged).toHaveLength(1)
})

const pay = (orderKey: string, paysFor?: string[]) => void usePaymentStore().begin(orderKey, 1990, paysFor)
async function orderElsewhere(things: string[]) {
  await openPage('/other')
  await sendOrder('mall', things, async () => {})
}
const refunded = '订单已退款，如仍需要请重新下单'
/**
 * 14:10 is the time in the fifth round below, the one that closes the order: the clock starts at
 * 14:05 and moves on a minute per round before the user acts.
 */
const mayBeLost = '订单已关闭。您在 14:10 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款'

/** What the user has done since the first try, and what they are told of it all the same; undefined: everything. */
test.each<[string, (car: string) => unknown, string[]?]>([
  ['paid for the same', car => pay('mall:B', ['small', car]), [refunded]],
  ['paid for another car', () => pay('mall:B', ['small', 'another'])],
  ['paid the same order', () => pay('mall:A'), [mayBeLost, refunded]],
  ['paid another order', () => pay('mall:B')],
  ['ordered the same on another page', car => orderElsewhere(['small', car]), [refunded]],
  ['ordered a part of it on another page', () => orderElsewhere(['small'])],
  ['done nothing', () => {}],
])(
  'a user who has left, and has %s since, reads that the first try has failed only if they have not tried again',
  async (name, act, told) => {
    // Each test is about another car, since the app remembers what was ordered in the tests before.
    const options = { paysFor: () => ['small', name], waiting: '停车费尚未支付' }
    const cancel = () => till.end(paymentFailure('cancelled', 'wxpay'))
    // Reassigned in each round; the functions in `ends` look them up only when called, so they
    // reach the promise of the current round.
    let [make, refuse] = [(_order: Sent) => {}, (_reason: object) => {}]
    let standing: Standing = 'unpaid'
    /** How the first try ends, and what the user then reads. */
    const ends: [() => unknown, string][] = [
      [() => refuse({ code: 300, msg: '系统繁忙' }), '系统繁忙'],
      [() => refuse({ status: 503 }), '停车费尚未支付'],
      [() => make({ fen: 1990 }), '停车费尚未支付'],
      [() => (make({ fen: 1990 }), cancel()), '支付失败,用户取消支付!'],
      [() => ((standing = 'closed'), cancel()), '订单已关闭，请重新下单'],
      [() => ((standing = 'refunded'), cancel()), refunded],
    ]
    for (const [index, [end]] of ends.entries()) {
      standing = 'unpaid'
      const made = new Promise<Sent>((resolve, reject) => ([make, refuse] = [resolve, reject]))
      // In the first three rounds the user leaves while the order has no answer yet. From the
      // fourth on, the order exists beforehand and the try is left waiting for the provider's
      // result. The `make` in the fourth entry then has no effect, since a promise settles only
      // once.
      if (index > 2) make({ fen: 1990 })
      const { payment } = await openPayPage({ ...options, order: () => made, standing: async () => standing })
      void payment.pay({ id: 'A' })
      await flushPromises()
      await goBack()
      // Puts the user's next action clearly later than the start of the first try.
      vi.setSystemTime(Date.now() + 60_000)
      await act(name)
      end()
      await flushPromises()
      // Keeps the attempts of this round from raising a question in the next.
      localStorage.clear()
    }
    // Toasts pile up over all six rounds, so this also checks their order. After paying for the
    // same car, for example, five rounds stay silent and only the refund is told.
    expect(toasts).toEqual(told ?? ends.map(([, text]) => text))
  },
)
