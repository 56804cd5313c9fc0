import { afterEach, expect, test } from 'vitest'
import { registerRoutes } from '@/platform'
import { relaunch } from '../../test/madeUpPages'
import { $showModal, askUser, modal, tellUser } from './modal'

registerRoutes([{ path: '/pages/login', load: async () => ({ default: {} }) }])
afterEach(() => modal.answer('confirm'))

test('one dialog at a time: a second one is refused and leaves the first alone', async () => {
  const first = $showModal({ title: '第一' })
  await expect($showModal({ title: '第二' })).rejects.toBe('不允许重复打开弹窗')
  expect(await askUser({ title: '第三' })).toBe('none')
  expect(modal.state).toMatchObject({ isOpen: true, look: { title: '第一' } })
  modal.answer('cancel')
  expect(await first).toEqual({ cancel: true })

  const next = askUser({})
  modal.answer('confirm')
  expect(await next).toBe('confirm')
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
])('given %s', async (_, options, expected) => {
  void $showModal(options)
  expect({ confirm: undefined, ...modal.state.look }).toMatchObject(expected)
})
