import { flushPromises } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { goBack } from '@/platform'
import { paymentFailure } from '@/platform/payment'
import { usePaymentStore } from '@/store'
import { answerDialog as answer } from '../../../test/answerDialog'
import { openPayPage, till, usePayPages, type Sent } from '../../../test/payPage'
import type { Standing } from './standing'

// While a page is about to open the provider, the user pays in another browser tab or on another page.

const toasts = vi.hoisted((): string[] => [])
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  toast: (text: string) => void toasts.push(text),
}))

usePayPages()
beforeEach(() => void (toasts.length = 0))

const order = { id: 'A' }
const inDoubt = '是否继续支付|您在 14:05 支付过 ￥19.90，结果尚未确认'

test.each<[string, boolean, Standing, string | undefined, string[]]>([
  ['asks', false, 'unpaid', inDoubt, []],
  ['tells a user who has left its page that the first one has paid', true, 'paid', undefined, ['支付成功']],
])('a second browser tab does not pay the same order at once, but %s', async (_, leaves, standing, said, notices) => {
  let make = () => {}
  till.fetched = new Promise<void>(resolve => (make = resolve))
  const { payment } = await openPayPage({ standing: async () => standing })
  void payment.pay(order)
  await flushPromises()
  expect(usePaymentStore().attempts).toEqual([])
  // Stands in for another tab, which has a store of its own and shares only the browser's storage.
  usePaymentStore(createPinia()).begin('mall:A', 1990)
  if (leaves) await goBack()
  make()
  expect([await answer('cancel'), toasts, till.charged]).toEqual([said, notices, []])
})

test('if two browser tabs ask about the same doubtful payment, only one of them pays again without another question', async () => {
  const otherTab = usePaymentStore(createPinia())
  otherTab.begin('mall:A', 1990)
  const { payment } = await openPayPage()
  void payment.pay(order)
  await flushPromises()
  vi.setSystemTime(Date.now() + 60_000)
  otherTab.begin('mall:A', 1990)
  expect([await answer('confirm'), till.charged]).toEqual([inDoubt, []])
  expect(await answer('confirm')).toBe(inDoubt)
  expect(till.charged).toHaveLength(1)
})

test.each<[string, string, string[] | undefined, boolean]>([
  ['for the same', 'mall:B', ['small', '粤B12345'], false],
  ['for another car', 'mall:B', ['small', '粤B66666'], true],
  ['the same order', 'mall:A', undefined, false],
  ['another order', 'mall:B', undefined, true],
])(
  'a user who has left, and paid %s meanwhile, reads that the first try has failed only if the second was for something else',
  async (_, orderKey, paysFor, isTold) => {
    const options = { paysFor: () => ['small', '粤B12345'], waiting: '停车费尚未支付' }
    for (const end of ['order refused', 'order made', 'cancelled at the provider']) {
      let [make, refuse] = [(_order: Sent) => {}, (_reason: object) => {}]
      const made = new Promise<Sent>((resolve, reject) => ([make, refuse] = [resolve, reject]))
      if (end === 'cancelled at the provider') make({ fen: 1990 })
      const { payment } = await openPayPage({ ...options, order: () => made })
      void payment.pay({ id: 'A' })
      await flushPromises()
      await goBack()
      vi.setSystemTime(Date.now() + 60_000)
      usePaymentStore().begin(orderKey, 1990, paysFor)
      if (end === 'order refused') refuse({ code: 300, msg: '系统繁忙' })
      else if (end === 'order made') make({ fen: 1990 })
      else till.end(paymentFailure('cancelled', 'wxpay'))
      await flushPromises()
      localStorage.clear()
    }
    expect(toasts).toEqual(isTold ? ['系统繁忙', '停车费尚未支付', '支付失败,用户取消支付!'] : [])
  },
)
