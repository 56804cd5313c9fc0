/*
 * Plays former payments whose result may be open and checks what the user is then asked or shown.
 * Tries are put into the payment store with `begin`, `confirm` and `hear`; `mayOrderAnew` and
 * `useOrderDoubts` then read them together with the standing that a test makes up. A question
 * keeps its promise pending, so a test starts the call, answers the dialog and only then awaits
 * the result. The expected texts depend on the faked clock.
 */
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
import { mayOrderAnew, standingBy, useOrderDoubts, type Shown, type Standing } from './doubts'

enableAutoUnmount(afterEach)
beforeEach(() => {
  localStorage.clear()
  // Month 0 is January. A payment made at this time reads `14:05`, while one of another day
  // carries its date.
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 14, 5), toFake: ['Date', 'setTimeout', 'setInterval'] })
})
afterEach(() => void vi.useRealTimers())

/** What the provider and the record say of the former order, 40 days ago. */
test.each<[string, boolean, Standing | object, string?]>([
  ['may be paid', false, 'unpaid', '是否继续购买|您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认'],
  ['gives no answer', false, { code: 300 }, '是否继续购买|您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认'],
  ['turns out to be paid', false, 'paid', '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90'],
  [
    'has not heard of its payment',
    true,
    'unpaid',
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理',
  ],
  [
    'ran out before it heard of its payment',
    true,
    'overdue',
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款',
  ],
  [
    'was closed',
    false,
    'closed',
    '是否继续购买|原订单已关闭。您在 2025-11-26 14:05 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款',
  ],
  [
    'was closed before it heard of its payment',
    true,
    'closed',
    '订单已支付|原订单已关闭。您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款',
  ],
  ['is paid, as the user knows', true, 'paid'],
  [
    'gives no answer, and is paid',
    true,
    { message: 'timeout' },
    '订单已支付|您在 2025-11-26 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理',
  ],
  ['was refunded', false, 'refunded'],
])('the same is ordered anew only on request while the former order %s', async (_, isPaid, standing, said) => {
  await inPage(() => {})
  const orders = usePaymentStore()
  // From 26 November to 5 January it is 4 + 31 + 5 = 40 days. That is past the 24 hours for which
  // a confirmed payment is merely waited for, so the texts send the user to the park.
  vi.setSystemTime(new Date(2025, 10, 26, 14, 5))
  const former = orders.begin('voucher:A', 1990, ['ten off'])
  if (isPaid) orders.confirm(former)
  // Neither of these may be asked about: B is for another thing, and C is of another kind. Hence
  // only `A` is read below.
  orders.begin('voucher:B', 1990, ['two off'])
  orders.begin('mall:C', 1990, ['ten off'])
  vi.setSystemTime(new Date(2026, 0, 5, 14, 5))
  const standingOf = vi.fn(async (_id: string) => {
    // An object stands for a request that fails. The user is then asked just as for `unpaid`.
    if (typeof standing === 'object') throw standing
    return standing
  })
  const asked = mayOrderAnew({ kind: 'voucher', things: ['ten off'], standingOf, step: '购买' })
  // Both answers decline the new order: the buttons swap their meaning once the payment is
  // certain, where `confirm` stands for 不再购买. Without a question, the order may go ahead.
  expect(await answerDialog(said?.startsWith('是否') ? 'cancel' : 'confirm')).toBe(said)
  expect([await asked, standingOf.mock.calls.map(([id]) => id)]).toEqual([!said, ['A']])
  // Reading `paid` or `refunded` settles the try even if nobody is asked; after any other reading
  // it stays.
  const isHeard = standing === 'paid' || standing === 'refunded'
  expect(!orders.latestTryOf('voucher:A')).toBe(isHeard)
})

test('what is certain is asked about first, and nothing twice', async () => {
  await inPage(() => {})
  const orders = usePaymentStore()
  orders.begin('mall:A', 1000, ['tomatoes'])
  orders.confirm(orders.begin('mall:B', 2000, ['tomatoes']))
  // B comes first because it is confirmed. Each answer here means going on, which marks that try
  // as decided, so the third round finds nothing to ask.
  for (const said of ['已支付 ￥20.00，园区尚未确认', '支付过 ￥10.00，结果尚未确认', undefined]) {
    const asked = mayOrderAnew({ kind: 'mall', things: ['tomatoes'], standingOf: async () => 'closed', step: '下单' })
    const question = await answerDialog(said?.startsWith('已') ? 'cancel' : 'confirm')
    expect([question?.includes(said ?? '') ?? true, await asked]).toEqual([true, true])
    expect(!question).toBe(!said)
  }
  // Going on ends the question, not the doubt: the store still knows the try.
  expect(orders.latestTryOf('mall:A')).toBeDefined()
})

interface Bill {
  id: string
  state: string
}
/**
 * `due` and `nobody knows this` match no rule, so both count as `unpaid`.
 */
const billStanding = (bill: Bill) =>
  standingBy(bill, {
    paid: ({ state }) => state === 'paid',
    refunded: ({ state }) => state === 'refunded',
    closed: ({ state }) => state === 'closed',
    overdue: ({ state }) => state === 'overdue',
  })

test('a list names what its records have not heard of, until one of them reads as paid', async () => {
  // The watchers of `useOrderDoubts` run only if the rows are reactive. `refresh` does nothing, so
  // that rows change through `load` alone.
  const rows = shallowReactive<Bill[]>([])
  let list!: ReturnType<typeof useOrderDoubts<Bill>>
  await inPage(() => void (list = useOrderDoubts('mall', billStanding, { rows, refresh: () => {} })))
  const orders = usePaymentStore()
  /** The list is loaded anew; answers whether it is paid, may be paid, and what is lost. */
  async function load(state: string) {
    const bill = { id: 'A', state }
    rows.splice(0, 1, bill)
    // The watcher that hears of paid rows runs after the change, not during it.
    await nextTick()
    return [list.isUnheard(bill), list.isInDoubt(bill), list.lostMoney(bill)]
  }

  const started = orders.begin('mall:A', 1990)
  expect(await load('due')).toEqual([false, true, undefined])
  expect(await load('closed')).toEqual([false, true, '您在 14:05 支付过 ￥19.90，结果尚未确认，如已扣款请联系园区退款'])
  orders.confirm(started)
  // The notice of a payment in the last minute is still to come, and a phone's clock may be wrong.
  for (const state of ['due', 'nobody knows this', 'overdue'])
    expect(await load(state)).toEqual([true, true, undefined])
  const lost = '您在 14:05 已支付 ￥19.90，园区尚未确认，请联系园区退款'
  expect(await load('closed')).toEqual([false, true, lost])
  // Six minutes exceed the five that a notice may take, so `overdue` now counts as lost. `closed`
  // did so at once.
  await vi.advanceTimersByTimeAsync(6 * 60_000)
  expect(await load('overdue')).toEqual([true, true, lost])

  // The list is left open, and the park never hears.
  const due = { id: 'A', state: 'due' }
  const advice = computed(() => list.lostMoney(due))
  expect(advice.value).toBeUndefined()
  // With the six minutes before, the payment is 24 h 7 min old. No row changes, so the advice can
  // only appear because the ticking clock is part of the computed value.
  await vi.advanceTimersByTimeAsync(24 * 3_600_000 + 60_000)
  expect(advice.value).toBe('您在 2026-01-05 14:05 已支付 ￥19.90，园区尚未确认，请联系园区处理')
  // The order matters: `refunded` settles the try, and a `due` loaded after that is taken at its
  // word.
  for (const state of ['refunded', 'due', 'paid']) expect(await load(state)).toEqual([false, false, undefined])

  // Opened again and paid once more, while the list stands below.
  orders.confirm(orders.begin('mall:A', 1990))
  // B makes the watcher run while the old row of A still reads `paid`. That row was counted
  // before; hearing it again would wipe out the new payment.
  rows.push({ id: 'B', state: 'paid' })
  await nextTick()
  expect(orders.latestTryOf('mall:A')).toMatchObject({ isPaid: true })
  expect(await load('due')).toEqual([true, true, undefined])
})

test.each<[string, (load: () => Promise<ApiResponse<Bill>>) => Shown<Bill>]>([
  ['list', load => usePagedList(load, { empties: 'reply', rowsOf: bill => [bill] })],
  ['record', load => useRecord(load)],
])('a %s asked for before its order read as paid loads anew, and only then may call it due', async (_, show) => {
  const answers: (() => void)[] = []
  // Two separate objects, as two replies would bring, so that each has its own time of loading.
  const bills = [1, 2].map(() => ({ id: 'A', state: 'due' }))
  const load = () =>
    new Promise<ApiResponse<Bill>>(resolve => {
      const data = bills[answers.length]!
      answers.push(() => resolve({ code: 200, msg: '', data }))
    })
  let list!: ReturnType<typeof useOrderDoubts<Bill>>
  await inPage(() => void (list = useOrderDoubts('mall', billStanding, show(load))))
  // The first request is already on its way, so its reply is older than this news.
  usePaymentStore().hear(['mall:A'])
  for (const [round, bill] of bills.entries()) {
    answers[round]!()
    await flushPromises()
    // The first reply is outdated and has already caused the second request. The second is
    // accepted, and no third follows, or the page would load forever.
    expect([list.isUnheard(bill), answers.length]).toEqual([round === 0, 2])
  }
})

test('a record that another page hands over may be older than what is known', async () => {
  const channel = 'channel2_goods-borrow_detail'
  let isUnheard = () => false
  const setup = () => {
    usePaymentStore().hear(['deposit:A'])
    const record = useHandedRecord(channel)
    // The standing is fixed and no try was begun, so `isUnheard` can be true only because the
    // record counts as older than the news.
    const doubts = useOrderDoubts('deposit', () => 'unpaid', record)
    isUnheard = () => doubts.isUnheard(record.value!)
  }
  await inPage(setup, { [channel]: { id: 'A' } as BorrowItemRecord })
  expect(isUnheard()).toBe(true)
})

test('who goes on about a payment that is confirmed meanwhile is told so, and asked anew', async () => {
  await inPage(() => {})
  const orders = usePaymentStore()
  const started = orders.begin('voucher:A', 1990, ['ten off'])
  const asked = mayOrderAnew({ kind: 'voucher', things: ['ten off'], standingOf: async () => 'unpaid', step: '购买' })
  // Lets the reading end and the first question open, so that the confirmation arrives while it
  // stands.
  await flushPromises()
  orders.confirm(started)
  expect(await answerDialog('confirm')).toBe('是否继续购买|您在 14:05 支付过 ￥19.90，结果尚未确认')
  // The first `confirm` meant going on, but the payment is certain by now, so it is not taken for
  // an answer to this question. Here `confirm` means stopping.
  expect(await answerDialog('confirm')).toBe('订单已支付|您在 14:05 已支付 ￥19.90，正在等待园区确认')
  expect(await asked).toBe(false)
})

test('the user is asked before an order is cancelled that may be paid, also in another tab', async () => {
  let list!: ReturnType<typeof useOrderDoubts<{ id: string }>>
  await inPage(() => void (list = useOrderDoubts<{ id: string }>('mall', () => 'unpaid', { value: null })))
  const started = usePaymentStore().begin('mall:A', 1990)
  const asked = list.mayCancel({ id: 'A' })
  expect(await answerDialog('confirm')).toMatch('您在 14:05 支付过 ￥19.90，结果尚未确认')
  // B has no try, so it may be cancelled without a question.
  expect([await asked, await list.mayCancel({ id: 'B' })]).toEqual([false, true])

  // This page plays the other tab, while `list` still belongs to the first. `mayCancel` must learn
  // of the confirmation when asked.
  await inPage(() => {})
  usePaymentStore().confirm(started)
  const askedInOtherTab = list.mayCancel({ id: 'A' })
  expect(await answerDialog('cancel')).toMatch('您在 14:05 已支付 ￥19.90')
  expect(await askedInOtherTab).toBe(true)
})
