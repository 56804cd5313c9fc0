import { expect, test } from 'vitest'
import { people, phoneOf, useApp } from './app'

useApp()

test('with keys alone a time is chosen, and a question answered, which then gives the focus back', async () => {
  const phone = await phoneOf(people.chen)
  const { keyboard } = phone.page
  await phone.open('/pages/service/visitor-invitation/index')
  const time = phone.top.getByRole('button', { name: '到访时间' })
  await time.focus()
  await keyboard.press('Enter')
  const choice = phone.top.getByRole('button', { name: '确认' })
  await choice.focus()
  await keyboard.press('Enter')
  await choice.waitFor({ state: 'hidden' })
  expect(await time.textContent()).toMatch(/\d{4}-\d\d-\d\d/)

  await phone.open('/pages/user/setting/index')
  const row = phone.top.getByRole('button', { name: '清除缓存' })
  const isFocused = (target: typeof row) => expect.poll(() => target.evaluate(e => e.matches(':focus'))).toBe(true)
  const question = phone.page.getByRole('dialog', { name: '确定要清除缓存吗' })
  // Not only at the first time.
  for (const answer of ['取消', '确定']) {
    await row.focus()
    await keyboard.press('Space')
    await isFocused(question)
    await question.getByRole('button', { name: answer }).focus()
    await keyboard.press('Enter')
    await isFocused(row)
  }
  await phone.page.getByRole('status').getByText('缓存清理完成').waitFor()
})
