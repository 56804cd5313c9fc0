/*
 * Checks payments whose success becomes known only after the try itself seemed over. The tests end
 * a try with an unknown or successful result, then let the provider's late promise or a later
 * reading of the record settle the matter. An attempt must leave the store, or prompt a second
 * question, only on news about its own order.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { paymentFailure } from '@/platform/payment'
import { usePaymentStore } from '@/store'
import { answerDialog as answer } from '../../../test/answerDialog'
import { openPayPage, settle, till, usePayPages } from '../../../test/payPage'
import type { Standing } from './standing'

usePayPages()

const order = { id: 'A' }
const longEnough = 20_000
const inDoubt = '是否继续支付|您在 14:05 支付过 ￥19.90，结果尚未确认'
const paid = '订单已支付|您在 14:05 已支付 ￥19.90'

test('if the provider confirms a payment while the user is asked about it, a second question says so', async () => {
  let [pay, reads] = [() => {}, 'unpaid' as Standing]
  const { payment } = await openPayPage({ standing: async () => reads })
  void payment.pay(order)
  await settle(paymentFailure('unknown', 'wxpay', new Promise<void>(resolve => (pay = resolve))))
  await vi.advanceTimersByTimeAsync(longEnough)
  // Answers the dialog left by the first try, so that the next answers belong to the second.
  await answer('confirm')
  void payment.pay(order)
  await flushPromises()
  // Set before the provider confirms: were the record still unpaid, the second question would add
  // that the park has yet to confirm.
  reads = 'paid'
  pay()
  await flushPromises()
  // The answers are given in sequence: the first confirm goes on, the second chooses 不再支付, so the
  // charge count stays at 1.
  expect([await answer('confirm'), await answer('confirm'), till.charged.length]).toEqual([inDoubt, paid, 1])
})

test('an attempt ends by itself when the record reads as paid some seconds later', async () => {
  // One entry is used up per reading, so the third must settle the attempt.
  const readings: Standing[] = ['unpaid', 'unpaid', 'paid']
  const { payment } = await openPayPage({ standing: async () => readings.shift()! })
  void payment.pay(order)
  await settle()
  expect(usePaymentStore().attempts).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(longEnough)
  expect(usePaymentStore().attempts).toEqual([])
})

test('an attempt stays in doubt if its page has changed to another order, even if that order is paid', async () => {
  let shown = 'A'
  const { payment } = await openPayPage({
    orderId: () => shown,
    standing: async () => (shown === 'A' ? 'unpaid' : 'paid'),
  })
  void payment.pay(order)
  await settle()
  // From here on, the readings are about B and must not end the attempt for A.
  shown = 'B'
  await vi.advanceTimersByTimeAsync(longEnough)
  expect(usePaymentStore().attempts).toMatchObject([{ order: 'mall:A', isPaid: true }])
})

test('a user who agrees to a second top-up is asked again if the first one turns out to be paid before the provider opens', async () => {
  let pay = () => {}
  const { payment } = await openPayPage({ standing: null, repeats: true })
  void payment.pay(order)
  await settle(paymentFailure('unknown', 'wxpay', new Promise<void>(resolve => (pay = resolve))))
  await answer('confirm')
  let fetch = () => {}
  // Set after the first try, so only the second is held between the user's consent and the opening
  // of the provider.
  till.fetched = new Promise(resolve => (fetch = resolve))
  void payment.pay(order)
  expect(await answer('confirm')).toBe(inDoubt)
  pay()
  await flushPromises()
  fetch()
  expect(await answer('confirm')).toBe(paid)
  expect(till.charged).toHaveLength(1)
})
