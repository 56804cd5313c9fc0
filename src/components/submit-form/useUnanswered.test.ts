/*
 * Exercises, through `useSubmit` and directly, what happens when a request gets no clear answer:
 * the user is told, and a repeat needs a confirmation. Each run is started and left pending where
 * a dialog is expected, so that `answerDialog` can read and close it before the run goes on.
 * Notices shown as toasts are recorded by a spy that is shared by all tests, and so is the state
 * of `modal` and `$cache`.
 */
import { enableAutoUnmount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import * as ui from '@/platform/toast'
import { $cache, LAST_USER_ID } from '@/store/cache'
import { answerDialog } from '../../../test/answerDialog'
import { inPage } from '../../../test/inPage'
import { useSubmit } from './useSubmit'
import { useUnanswered } from './useUnanswered'

const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
const toasts = () => toast.mock.calls.map(([text]) => text)

enableAutoUnmount(afterEach)
// `void` matters: Vitest takes a function returned by `beforeEach` for a clean-up, and `mockClear`
// returns the mock itself, which is a function.
beforeEach(() => void toast.mockClear())

const lost = { message: 'request:fail' }

test('after a lost answer, the user reads that the form may have been saved, and it is sent again only after a question', async () => {
  // Each call of `send` takes one entry: the first is lost, the second refused, the third
  // succeeds. The list is empty from then on, so a fourth call succeeds too.
  const ends: unknown[] = [lost, { code: 300, msg: '已申请' }, undefined]
  const send = vi.fn(async () => {
    const end = ends.shift()
    if (end) throw end
  })
  let submit!: ReturnType<typeof useSubmit<void>>
  const overtaken = vi.fn()
  await inPage(() => void (submit = useSubmit(send, { overtaken })))
  submit.setForm({ validate: async () => {}, resetValidation() {} } as never)

  // Not awaited yet: `tell` settles when its dialog is closed, which the next line does.
  const first = submit.run()
  expect(await answerDialog()).toMatch(/^结果未知.*提交可能已成功/)
  await first
  // After a lost answer, a form must not call `overtaken`, which reloads what it offers, such as free slots: if the
  // backend has saved the booking, the chosen slot would vanish from the form.
  expect(overtaken).not.toHaveBeenCalled()
  for (const [answer, times] of [
    ['cancel', 1],
    ['confirm', 2],
    ['confirm', 3],
  ] as const) {
    const next = submit.run()
    expect(await answerDialog(answer)).toMatch(/^是否再次提交/)
    await next
    expect(send).toHaveBeenCalledTimes(times)
  }
  // The second of the three requests was refused (已申请). Its notice adds that the first may have succeeded, which may be
  // the reason.
  expect(toasts()).toEqual([expect.stringMatching(/^已申请\n上次提交.*可能已成功/)])
  // The success before has made `useUnanswered` forget the lost request. Nobody answers a dialog
  // here, so a question would keep this run from reaching `send`.
  await submit.run()
  expect(send).toHaveBeenCalledTimes(4)
})

test('somebody else who has signed in meanwhile reads nothing of a lost answer', async () => {
  let unanswered!: ReturnType<typeof useUnanswered>
  await inPage(() => void (unanswered = useUnanswered(() => '提交')))
  for (const next of ['one', 'two']) {
    $cache.put(LAST_USER_ID, 'one')
    // `tell` reads the user id before its first `await`, and this `put` runs in a later microtask.
    // So it compares 'one' with 'one' in the first round, which gives a toast, and with 'two' in
    // the second, which gives none.
    const isGone = Promise.resolve().then(() => $cache.put(LAST_USER_ID, next))
    await unanswered.tell(isGone.then(() => false))
  }
  expect(toasts()).toEqual([expect.stringContaining('提交可能已成功')])
})

test.each([
  ['a look-up before the request', { verify: () => Promise.reject(lost) }],
  ['a step that may be sent twice', { repeats: true }],
])('after a lost answer, %s is tried again without a question', async (_, options) => {
  let submit!: ReturnType<typeof useSubmit>
  await inPage(() => void (submit = useSubmit(() => Promise.reject(lost), options)))
  // No dialog is answered between the runs, so a question before the second would leave it
  // waiting.
  for (const _try of [1, 2]) await submit.run()
  expect([modal.state.isOpen, toasts().at(-1)]).toEqual([false, '提交失败，请稍后重试'])
})

test.each([
  ['the same row', ['a'], ['a'], true],
  ['another row', ['a'], ['b'], false],
  ['several rows, one of which was sent', ['a', 'b'], ['b', 'c'], true],
])('after a lost answer, the app asks before it sends %s (first %o, then %o): %o', async (_, first, next, isAsked) => {
  let ticked = first
  // An empty selection contains no ids. If `tell` were given it instead of the rows that were
  // sent, nothing would be noted and no question would follow.
  const overtaken = () => (ticked = [])
  let submit!: ReturnType<typeof useSubmit>
  await inPage(() => void (submit = useSubmit(() => Promise.reject(lost), { about: () => ticked, overtaken })))
  void submit.run()
  await answerDialog()
  ticked = next
  void submit.run()
  // With 'b' after 'a', the second request goes out at once and is lost as well, so the dialog
  // read here is the notice 结果未知. With ['b', 'c'] after ['a', 'b'], the shared 'b' is enough for a
  // question.
  expect((await answerDialog('cancel'))?.startsWith('是否再次操作')).toBe(isAsked)
})
