/*
 * Operates sheets, a dialog and a calendar with key presses alone. Focus is either set directly,
 * to test what Enter and Space do, or moved with Tab, to test the order in which the choices are
 * reached.
 */
import { expect, test } from 'vitest'
import { people, phoneOf, useApp } from './app'

useApp()

test('a user with only a keyboard can choose a time and answer a question, after which the focus returns', async () => {
  const phone = await phoneOf(people.chen)
  const { keyboard } = phone.page
  await phone.open('/pages/service/visitor-invitation/index')
  const time = phone.top.getByRole('button', { name: '到访时间' })
  await time.focus()
  await keyboard.press('Enter')
  const choice = phone.top.getByRole('button', { name: '确认' })
  await choice.focus()
  await keyboard.press('Enter')
  // The sheet must be gone before the row is read, since the row's text is read once, without
  // polling.
  await choice.waitFor({ state: 'hidden' })
  expect(await time.textContent()).toMatch(/\d{4}-\d\d-\d\d/)

  await phone.open('/pages/user/setting/index')
  const row = phone.top.getByRole('button', { name: '清除缓存' })
  // Polls, because the focus may move a moment after the dialog opens or closes.
  const isFocused = (target: typeof row) => expect.poll(() => target.evaluate(e => e.matches(':focus'))).toBe(true)
  const question = phone.page.getByRole('dialog', { name: '确定要清除缓存吗' })
  // Answer the question first with no, then with yes: the focus must come back to the row both times.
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

test('the Tab key leads through the columns of a sheet and the days of a calendar', async () => {
  const phone = await phoneOf(people.chen)
  const { keyboard } = phone.page
  async function choose(hasText: string | RegExp) {
    // Covers the options of a sheet as well as the days of a calendar, and takes the last match if
    // several contain the text.
    const choice = phone.page.locator('[role=menuitemradio], [role=gridcell]', { hasText }).last()
    await choice.waitFor()
    const isFocused = () => choice.evaluate(element => element.matches(':focus'))
    // The limit of 60 presses ends the loop if Tab never reaches the choice; the caller's wait for
    // the result then fails.
    for (let presses = 0; presses < 60 && !(await isFocused()); presses += 1) await keyboard.press('Tab')
    await keyboard.press('Enter')
    return choice
  }
  await phone.open('/pages/special-mall/address/add-address')
  const region = phone.top.getByRole('button', { name: '所在地区' })
  await region.focus()
  await keyboard.press('Enter')
  for (const name of ['河北省', '唐山市', '路北区']) await choose(name)
  await region.getByText('河北省/唐山市/路北区').waitFor()

  await phone.open('/pages/service/talent-reserve-look/index')
  await phone.top.getByRole('button', { name: '去预约' }).first().focus()
  await keyboard.press('Enter')
  // The pattern asks for a day with a free place, so 可约0 doesn't match.
  await (await choose(/可约[1-9]/)).locator('.van-calendar__selected-day').waitFor()
})
