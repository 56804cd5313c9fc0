/*
 * Follows a complaint from a refused submission to its closing by the office. The user's phone and
 * the office take turns on the same complaint, so the order of the steps matters: it must be filed
 * before it can be answered, and answered before it is closed.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp } from './app'

useApp()

const picture = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><path d="M0 0h40v40H0z"/></svg>',
)

test('a refused complaint keeps what was typed, a filed one is answered until the office closes it', async () => {
  const phone = await phoneOf(people.chen)
  const title = phone.top.getByPlaceholder('请输入标题信息')
  await phone.open('/pages/tabBars/user')
  await phone.tap('下一步')
  await phone.tap('知道了')
  await phone.tap('投诉建议')
  await phone.isAt('/pages/user/complain/index')
  await title.fill('电梯等待太久')
  await phone.type('请填写10个字以上的问题描述', '早高峰要等十分钟以上，建议错峰停层。')
  // The wait starts before the tap, since a file chooser that opens earlier would be missed.
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.tap('添加')
  await (await chooser).setFiles({ name: 'lift.svg', mimeType: 'image/svg+xml', buffer: picture })
  await phone.sees('1/3')

  // The fault applies once, so the first 提交 fails and the second succeeds with the same text and
  // picture.
  await office('fault', { operation: '/feedback/saveFeedBack', code: 300, msg: '重复提交', times: 1 })
  await phone.tap('提交')
  await phone.tap('重新提交')
  expect(await title.inputValue()).toBe('电梯等待太久')
  await phone.sees('1/3')
  await phone.tap('提交')
  await phone.sees('感谢您的反馈,请耐心等待通知结果~')
  await phone.back()
  await phone.sees('0/3')
  expect(await title.inputValue()).toBe('')
  expect(await phone.top.getByText('不能为空').count()).toBe(0)

  await phone.tap('反馈记录')
  await phone.tap('电梯等待太久')
  await phone.sees('附件：')
  await phone.tap('再次反馈')
  await phone.tap('提交')
  await phone.sees('问题描述不能为空')
  await phone.type('请输入您的问题', '今天又等了很久')
  await phone.tap('提交')
  await phone.top.locator('li', { hasText: '今天又等了很久' }).waitFor()

  // Without a number of times this fault lasts until the call without a code below. In between, 取消
  // must still lead back to the messages.
  await office('fault', { operation: '*', code: 300 })
  await phone.tap('再次反馈')
  await phone.tap('取消')
  await phone.sees('今天又等了很久')
  await office('fault', { operation: '*' })

  await office('step', { group: '投诉建议', step: '答复', text: '下周起错峰停层' })
  // The page is already open, so it is pulled down to fetch the office's answer.
  await phone.pullDown()
  await phone.sees('下周起错峰停层')
  await office('step', { group: '投诉建议', step: '办结' })
  await phone.back()
  await phone.tap('已处理')
  await phone.tap('电梯等待太久')
  await phone.sees('附件：')
  expect(await phone.top.getByText('再次反馈').count()).toBe(0)
})
