import { afterEach, expect, test } from 'vitest'
import { goBack, pause, registerRoutes, toast } from '@/platform'
import { openPage, relaunch } from '../../test/madeUpPages'
import { $showModal, askUser, modal, tellUser } from './modal'

registerRoutes([{ path: '/pages/login', load: async () => ({ default: {} }) }])
afterEach(() => modal.answer('confirm'))

test('one dialog at a time: a second one is refused, while questions wait their turn', async () => {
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
  await relaunch('/pages/login')
  expect(await fourth).toBe('none')
})

test('a message that several parts of a page tell at once is shown once', async () => {
  const told = Promise.all([tellUser('系统定位已关闭'), tellUser('系统定位已关闭')])
  modal.answer('confirm')
  await told
  expect(modal.state.isOpen).toBe(false)
})

test('a notice closes when a dialog opens that says the same', async () => {
  const notice = () => document.querySelector<HTMLElement>('.van-toast')?.style.display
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

test('a question waits for the return to its page when the answer to the dialog before it has opened another page', async () => {
  await relaunch('/pages/login')
  void $showModal().then(() => openPage('/pages/login', { animation: 'none' }))
  const waiting = askUser({ title: '第二' })
  modal.answer('confirm')
  await pause(400)
  expect(modal.state.isOpen).toBe(false)
  await goBack()
  await expect.poll(() => modal.state).toMatchObject({ isOpen: true, look: { title: '第二' } })
  modal.answer('confirm')
  expect(await waiting).toBe('confirm')
})

test('a relaunch of the app drops a question that was waiting', async () => {
  void $showModal().catch(() => {})
  const waiting = askUser({ title: '第二' })
  await relaunch('/pages/login')
  expect([await waiting, modal.state.isOpen]).toEqual(['none', false])
})

test('a relaunch ends the dialog, and the next one works', async () => {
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
])('`$showModal` with %s', async (_, options, expected) => {
  void $showModal(options)
  expect({ confirm: undefined, ...modal.state.look }).toMatchObject(expected)
})
