/*
 * Drives `useSelection` with a paged list, with one that keeps its ticks over reloads, and with
 * rows from a function. Each test changes the rows, lets the watcher run and then compares what is
 * ticked with the total.
 */
import { expect, test } from 'vitest'
import { nextTick, ref, shallowReactive } from 'vue'
import { toMicros } from '@/common/money'
import { useSelection } from './useSelection'

const bills = () => ['0.10', '0.20', '100', '7'].map((amount, index) => ({ id: 'abcd'[index]!, amount }))
type Bill = ReturnType<typeof bills>[number]
const options = {
  canTick: (bill: Bill) => bill.id !== 'd' && bill.amount !== 'paid',
  microsOf: (bill: Bill) => toMicros(bill.amount),
}

test('`isAll` is true if all rows that can be ticked are ticked; a reload drops all ticks', async () => {
  const [a, b, c, d] = bills() as [Bill, Bill, Bill, Bill]
  const rows = shallowReactive<Bill[]>([])
  const selection = useSelection({ rows }, options)
  // Ticks of vanished rows are dropped by a watcher, which runs only after the current code, so
  // read the state a tick later.
  const seen = async () => nextTick(() => [selection.ids.join(''), selection.total, selection.isAll])
  expect(await seen()).toEqual(['', '0.00', false])

  rows.push(a, b, d)
  // Bill d can't be ticked, so its toggle does nothing. The ids come out as `ab`, in list order,
  // although b was ticked first.
  for (const bill of [d, b, a]) selection.toggle(bill)
  expect(await seen()).toEqual(['ab', '0.30', true])
  rows.push(c)
  expect(await seen()).toEqual(['ab', '0.30', false])
  selection.toggleAll()
  expect(await seen()).toEqual(['abc', '100.30', true])
  // The remaining rows are the same objects, so this is no reload: only the tick of a goes, which
  // leaves 0.20 + 100.
  rows.shift()
  expect(await seen()).toEqual(['bc', '100.20', true])
  // The ids are the same but the objects are new, which counts as a reload and clears the ticks.
  rows.splice(0, 3, ...bills())
  expect(await seen()).toEqual(['', '0.00', false])
})

test('with `outlivesReload`, a row that comes back after a reload is still ticked', async () => {
  const rows = shallowReactive<Bill[]>(bills())
  const selection = useSelection({ rows }, { ...options, outlivesReload: true })
  selection.set(['a', 'b'])
  rows.length = 0
  // Let the watcher see the empty list; otherwise it would compare only the old rows with the new
  // ones.
  await nextTick()
  rows.push({ id: 'b', amount: '5' })
  await nextTick()
  expect([selection.ids, selection.total]).toEqual([['b'], '5.00'])
})

test('rows from a function keep their ticks over a reload; a row that was gone meanwhile comes back unticked', async () => {
  const rows = ref<Bill[] | null>(null)
  const selection = useSelection(() => rows.value, options)
  // Keys may be ticked before their rows load; `unknown` never gets a row and adds nothing.
  selection.set(['a', 'b', 'unknown'])
  for (const [loaded, total] of [
    [bills(), '0.30'],
    [[{ id: 'b', amount: '5' }], '5.00'],
    [[{ id: 'b', amount: 'paid' }], '0.00'],
    [bills(), '0.20'],
  ] as [Bill[], string][]) {
    // The second list lacks a, so its tick is dropped for good. In the third, b can't be ticked
    // and adds nothing, but it is still listed and keeps its tick: the last total is 0.20, not
    // 0.30.
    rows.value = loaded
    await nextTick()
    expect(selection.total).toBe(total)
  }
})
