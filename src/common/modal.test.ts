/*
 * Tests the dialog helpers through the one `modal` that they share: `modal.state` shows what the
 * user would see, and `modal.answer` stands for a tap. A question that had to wait appears only
 * some 300 ms (`leadTime`) after the dialog before it has closed, so the tests poll or pause
 * instead of checking at once.
 */
import { afterEach, expect, test } from 'vitest'
import { goBack, pause, registerRoutes, toast } from '@/platform'
import { openPage, relaunch } from '../../test/madeUpPages'
import { $showModal, askUser, modal, tellUser } from './modal'

registerRoutes([{ path: '/pages/login', load: async () => ({ default: {} }) }])
// `modal` outlives each test: a dialog left open would make the next `$showModal` reject.
afterEach(() => modal.answer('confirm'))

test('while a dialog is open, `$showModal` rejects, and questions of `askUser` wait to be shown one after the other', async () => {
  const first = $showModal({ title: '第一' })
  await expect($showModal({ title: '第二' })).rejects.toBe('不允许重复打开弹窗')
  const [third, fourth] = [askUser({ title: '第三' }), askUser({ title: '第四' })]
  expect(modal.state).toMatchObject({ isOpen: true, look: { title: '第一' } })
  modal.answer('cancel')
  expect(await first).toEqual({ cancel: true })

  await expect.poll(() => modal.state).toMatchObject({ isOpen: true, look: { title: '第三' } })
  modal.answer('confirm')
  expect(await third).toBe('confirm')
  await expect.poll(() => modal.state).toMatchObject({ isOpen: true, look: { title: '第四' } })
  // `relaunch` answers the open dialog with an empty action, so `$showModal` rejects and `askUser`
  // turns that into "none".
  await relaunch('/pages/login')
  expect(await fourth).toBe('none')
})

test('two parts of a page that show the same message at the same time share one dialog', async () => {
  // The second call finds the first in `unread` and waits for the same promise, so the single
  // answer below settles both.
  const told = Promise.all([tellUser('系统定位已关闭'), tellUser('系统定位已关闭')])
  modal.answer('confirm')
  await told
  expect(modal.state.isOpen).toBe(false)
})

test('a toast closes when a dialog opens that contains its text; a toast with another text stays', async () => {
  const notice = () => document.querySelector<HTMLElement>('.van-toast')?.style.display
  // The dialog's text contains 请稍后, so that toast gets `display: none`; 已保存 does not occur in it,
  // so that toast stays.
  for (const [text, display] of [
    ['请稍后', 'none'],
    ['已保存', ''],
  ]) {
    toast(text)
    await pause(50)
    void tellUser('请稍后，您仍在云谷园区')
    await pause(400)
    expect(notice(), text).toBe(display)
    modal.answer('confirm')
  }
})

test('if the answer to a dialog opens another page, the next question waits until the user returns to the page that asks it', async () => {
  await relaunch('/pages/login')
  void $showModal().then(() => openPage('/pages/login', { animation: 'none' }))
  const waiting = askUser({ title: '第二' })
  modal.answer('confirm')
  // Longer than `leadTime`, so only the page opened on top can still be holding the question back.
  await pause(400)
  expect(modal.state.isOpen).toBe(false)
  await goBack()
  await expect.poll(() => modal.state).toMatchObject({ isOpen: true, look: { title: '第二' } })
  modal.answer('confirm')
  expect(await waiting).toBe('confirm')
})

test('`relaunch` drops a question that waits for another dialog to close', async () => {
  // `relaunch` rejects this promise; without the `catch`, the unhandled rejection would fail the
  // test run.
  void $showModal().catch(() => {})
  const waiting = askUser({ title: '第二' })
  await relaunch('/pages/login')
  expect([await waiting, modal.state.isOpen]).toEqual(['none', false])
})

test('`relaunch` closes the open dialog, whose promise rejects, and the next dialog opens as usual', async () => {
  const shown = $showModal()
  const [result] = await Promise.allSettled([shown, relaunch('/pages/login')])
  expect(result).toMatchObject({ status: 'rejected', reason: '弹窗异常' })
  const told = tellUser('已保存')
  expect(modal.state).toMatchObject({ isOpen: true, look: { title: '提示', content: '已保存', showCancel: false } })
  modal.answer('confirm')
  await told
})

test.each([
  ['nothing', {}, { title: '', content: '', align: 'left', cancelText: '取消', confirmText: '确定', showCancel: true }],
  ['a title without a value', { title: undefined }, { title: '提示' }],
  ['a function', { content: 'a', confirm: () => {} }, { content: 'a', confirm: undefined }],
])('`$showModal` fills in defaults and ignores functions, given %s', async (_, options, expected) => {
  void $showModal(options)
  // `toMatchObject` wants the key `confirm` to exist, so it is put in first; a function that had
  // survived in `look` would overwrite it and fail the third case.
  expect({ confirm: undefined, ...modal.state.look }).toMatchObject(expected)
})
