import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { computed, nextTick, shallowReactive } from 'vue'
import type { BorrowItemRecord } from '@/api/borrowItemRecord'
import { usePaymentStore } from '@/store'
import type { ApiResponse } from '@/util/request'
import { answerDialog } from '../../../test/answerDialog'
import { inPage } from '../../../test/inPage'
import { useHandedRecord, useRecord } from '../loaded-view/useRecord'
import { usePagedList } from '../paged-list/usePagedList'
import { standingBy } from './standing'
import { useOrderDoubts, type Shown } from './useOrderDoubts'

enableAutoUnmount(afterEach)
beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 14, 5), toFake: ['Date', 'setTimeout', 'setInterval'] })
})
afterEach(() => void vi.useRealTimers())

interface Bill {
  id: string
  state: string
}
const billStanding = (bill: Bill) =>
  standingBy(bill, {
    paid: ({ state }) => state === 'paid',
    refunded: ({ state }) => state === 'refunded',
    closed: ({ state }) => state === 'closed',
    overdue: ({ state }) => state === 'overdue',
  })

test('a list shows that a payment is in doubt until the record of its order reads as paid', async () => {
  const rows = shallowReactive<Bill[]>([])
  let list!: ReturnType<typeof useOrderDoubts<Bill>>
  await inPage(() => void (list = useOrderDoubts('mall', billStanding, { rows, refresh: () => {} })))
  const payments = usePaymentStore()
  /**
   * Loads the bill with this state. Returns whether the list shows 支付确认中, whether the user may have paid the bill, and
   * the advice on whom to ask about the money.
   */
  async function load(state: string) {
    const bill = { id: 'A', state }
    rows.splice(0, 1, bill)
    await nextTick()
    return [list.isConfirming(bill), list.isInDoubt(bill), list.lostMoney(bill)]
  }

  const attempt = payments.begin('mall:A', 1990)
  expect(await load('due')).toEqual([false, true, undefined])
  expect(await load('closed')).toEqual([false, true, '您在 14:05 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款'])
  payments.markPaid(attempt)
  // For five minutes after the payment, the money for an overdue bill does not count as lost: the provider's notice to
  // the park may still be on its way.
  for (const state of ['due', 'nobody knows this', 'overdue'])
    expect(await load(state)).toEqual([true, true, undefined])
  const lost = '您在 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款'
  expect(await load('closed')).toEqual([false, true, lost])
  await vi.advanceTimersByTimeAsync(6 * 60_000)
  expect(await load('overdue')).toEqual([true, true, lost])

  // If the list stays open for a day and the park does not confirm the payment, the advice must appear without a
  // reload.
  const due = { id: 'A', state: 'due' }
  const advice = computed(() => list.lostMoney(due))
  expect(advice.value).toBeUndefined()
  await vi.advanceTimersByTimeAsync(24 * 3_600_000 + 60_000)
  expect(advice.value).toBe('您在 2026-01-05 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理')
  for (const state of ['refunded', 'due', 'paid']) expect(await load(state)).toEqual([false, false, undefined])

  // Bill A was paid once, fell due again, and was just paid on another page. The old row here still says "paid"; it must
  // not confirm the new payment, even when bill B appears in the list.
  payments.markPaid(payments.begin('mall:A', 1990))
  rows.push({ id: 'B', state: 'paid' })
  await nextTick()
  expect(payments.readAttemptOf('mall:A')).toMatchObject({ isPaid: true })
  expect(await load('due')).toEqual([true, true, undefined])
})

test.each<[string, (load: () => Promise<ApiResponse<Bill>>) => Shown<Bill>]>([
  ['list', load => usePagedList(load, { empties: 'reply', rowsOf: bill => [bill] })],
  ['record', load => useRecord(load)],
])(
  'if the app learns of a payment while a %s loads, the order shows 支付确认中 until the next load',
  async (_, show) => {
    const answers: (() => void)[] = []
    const bills = [1, 2].map(() => ({ id: 'A', state: 'due' }))
    const load = () =>
      new Promise<ApiResponse<Bill>>(resolve => {
        const data = bills[answers.length]!
        answers.push(() => resolve({ code: 200, msg: '', data }))
      })
    let list!: ReturnType<typeof useOrderDoubts<Bill>>
    await inPage(() => void (list = useOrderDoubts('mall', billStanding, show(load))))
    usePaymentStore().hear(['mall:A'])
    for (const [round, bill] of bills.entries()) {
      answers[round]!()
      await flushPromises()
      expect([list.isConfirming(bill), answers.length]).toEqual([round === 0, 2])
    }
  },
)

test('a record that another page has handed over shows 支付确认中 if its order has read as paid before', async () => {
  const channel = 'channel2_goods-borrow_detail'
  let isConfirming = () => false
  const setup = () => {
    usePaymentStore().hear(['deposit:A'])
    const record = useHandedRecord(channel)
    const doubts = useOrderDoubts('deposit', () => 'unpaid', record)
    isConfirming = () => doubts.isConfirming(record.value!)
  }
  await inPage(setup, { [channel]: { id: 'A' } as BorrowItemRecord })
  expect(isConfirming()).toBe(true)
})

test('a user who may have paid for an order, even in another browser tab, is warned before they cancel it', async () => {
  let list!: ReturnType<typeof useOrderDoubts<{ id: string }>>
  await inPage(() => void (list = useOrderDoubts<{ id: string }>('mall', () => 'unpaid', { value: null })))
  const attempt = usePaymentStore().begin('mall:A', 1990)
  const asked = list.mayCancel({ id: 'A' })
  expect(await answerDialog('confirm')).toMatch('您在 14:05 支付过 ￥19.90，结果尚未确认')
  expect([await asked, await list.mayCancel({ id: 'B' })]).toEqual([false, true])

  await inPage(() => {})
  usePaymentStore().markPaid(attempt)
  const askedInOtherTab = list.mayCancel({ id: 'A' })
  expect(await answerDialog('cancel')).toMatch('您在 14:05 已支付 ￥19.90')
  expect(await askedInOtherTab).toBe(true)
})
