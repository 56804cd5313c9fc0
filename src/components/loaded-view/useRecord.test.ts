/*
 * Checks what a record shows when requests overlap, fail or end after the user has moved on.
 * `createRecord` runs `useRecord` within a page and adds one entry to `answers` for each request,
 * in the order in which they begin; entry 0 belongs to the request that `useRecord` sends by
 * itself. The tests settle these entries in an order of their choice, then compare state, value
 * and toasts.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { modal, tellUser } from '@/common/modal'
import { goBack } from '@/platform'
import * as ui from '@/platform/toast'
import { inBackground, type ApiResponse } from '@/util/request'
import { inPage } from '../../../test/inPage'
import { openPage } from '../../../test/madeUpPages'
import { useRecord, type LoadedRecord, type RecordOptions } from './useRecord'

enableAutoUnmount(afterEach)

/** Creates a record that reloads when the day changes. The test itself answers the requests, in any sequence. */
async function createRecord(options?: RecordOptions) {
  const answers: { with: (data: string) => Promise<unknown>; fail: (msg?: string) => Promise<unknown> }[] = []
  const day = ref(1)
  const load = () =>
    new Promise<ApiResponse<string>>((resolve, reject) => {
      answers.push({
        // Both functions flush the promises after they settle the request, so that `reload` has
        // dealt with the answer when the test goes on.
        with: data => (resolve({ code: 200, msg: '', data }), flushPromises()),
        fail: (msg = '记录不存在或已被删除') => (reject({ code: 300, msg }), flushPromises()),
      })
    })
  let record!: LoadedRecord<string>
  await inPage(() => void (record = useRecord(load, { reloadsOn: day, ...options })))
  // The watcher of `reloadsOn` has run once `nextTick` resolves, so the new request is in
  // `answers` after `await choose(…)`.
  const choose = (next: number) => {
    day.value = next
    return nextTick()
  }
  return { answers, choose, record, shown: () => [record.state, record.value] }
}

test.each(['with', 'fail'] as const)(
  'an older request that ends late (`answers[0].%s`) does not replace the record of a newer request',
  async ends => {
    const { answers, choose, record, shown } = await createRecord()
    await choose(2)
    await answers[1].with('second')
    await answers[0][ends]('first')
    expect([...shown(), record.failure]).toEqual(['ready', 'second', ''])
  },
)

test.each([
  ['filter', 'first'],
  ['ask', undefined],
] as const)(
  'with `empties: "%s"`, a new choice removes the old record before the new one has loaded',
  async (empties, whileReloading) => {
    const { answers, choose, record, shown } = await createRecord({ empties })
    await answers[0].with('first')
    // Not awaited, because `reload` ends only with its request, and the value must be read before
    // that. `ask` has already emptied it here; `filter` waits for a change of `day`.
    void record.reload()
    expect(record.value).toBe(whileReloading)
    await choose(2)
    expect(shown()).toEqual(['loading', undefined])
  },
)

test('a late answer to an older request does not replace a record that was `set` in the meantime', async () => {
  const { answers, record, shown } = await createRecord()
  // `set` raises the round from 1 to 2, so the answer of round 1 no longer counts.
  record.set('changed')
  await answers[0].with('old')
  expect(shown()).toEqual(['ready', 'changed'])
})

test('if a reload fails, the old record stays, unless the user has chosen another one', async () => {
  const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
  const { answers, choose, record, shown } = await createRecord()
  await answers[0].with('first')
  void record.reload()
  await answers[1].fail()
  void record.reload()
  // With an empty message the toast falls back to the general text, the second one expected below.
  await answers[2].fail('')
  // The user has not asked for this reload, so its failure shows no notice.
  void inBackground(record.reload)
  await answers[3].fail()
  expect(shown()).toEqual(['ready', 'first'])
  await choose(2)
  expect(shown()).toEqual(['ready', 'first'])
  // `choose(2)` has marked the old record as outdated, so this failure removes it. No old data is
  // left on the screen, hence no third toast.
  await answers[4].fail()
  expect(shown()).toEqual(['failed', undefined])
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['记录不存在或已被删除', '刷新失败，请稍后重试'])
})

test.each([
  ['', false, 1],
  [', unless the record loads again then', true, 0],
])(
  'if a reload fails after the user has left the page, they read of it on their return%s',
  async (_, reloadsOnShow, times) => {
    const toast = vi.spyOn(ui, 'toast').mockReset()
    const { answers, record } = await createRecord({ reloadsOnShow })
    await answers[0].with('first')
    void record.reload()
    await openPage('/other')
    await answers[1].fail()
    expect(toast).not.toHaveBeenCalled()
    // With `reloadsOnShow`, the return begins round 3. `isCurrent` of the failed round 2 is then
    // false, and its toast is left out.
    await goBack()
    await flushPromises()
    expect(toast).toHaveBeenCalledTimes(times)
  },
)

test('the notice of a failed reload waits until the open dialog is closed', async () => {
  const toast = vi.spyOn(ui, 'toast').mockReset()
  const { answers, record } = await createRecord()
  await answers[0].with('first')
  // Not awaited, since the dialog stays open until `modal.answer` below.
  void tellUser('所选时间段已被预订，请重新选择')
  void record.reload()
  await answers[1].fail()
  expect(toast).not.toHaveBeenCalled()
  modal.answer('confirm')
  await expect.poll(() => toast.mock.calls).toHaveLength(1)
})

test('a record that did not load is requested again when the network is back', async () => {
  const { answers, shown } = await createRecord()
  await answers[0].fail()
  expect(shown()).toEqual(['failed', undefined])
  dispatchEvent(new Event('online'))
  await expect.poll(() => answers).toHaveLength(2)
  await answers[1].with('first')
  expect(shown()).toEqual(['ready', 'first'])
})
