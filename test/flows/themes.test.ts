/*
 * Checks that a user's own theme can be made, applied and deleted, and that formatted text from
 * the backend suits a dark theme and cannot run scripts. The first test works through the theme
 * pages and reads the result from the CSS variable `--primary`. The second puts a theme into the
 * browser's storage and alters an announcement on its way to the phone, then inspects the elements
 * that the app made of it.
 */
import { expect, test } from 'vitest'
import { people, phoneOf, useApp, type Phone } from './app'
import { agreeTo } from './steps'

useApp()

/**
 * Upper case makes the comparison independent of how a colour was written: #d16d8e is picked
 * below, and #D16D8E expected.
 */
const primary = (phone: Phone) =>
  phone.page.evaluate(() => getComputedStyle(document.documentElement).getPropertyValue('--primary').toUpperCase())

test('users create, apply and delete a theme of their own; the back key closes the colour picker before the page', async () => {
  const phone = await phoneOf(people.jiang)
  await phone.open('/pages/user/setting/color-theme')
  const chooseColor = () => phone.top.locator('input[name=primary]').click()
  await chooseColor()
  // The first step back may close only the picker. The page must still be there, or the next click
  // on the colour would find nothing.
  await phone.back()
  await phone.page.getByText('色相').waitFor({ state: 'hidden' })
  await chooseColor()
  await phone.tap('取消')
  // After 取消, a single step back must leave the page, so the closed picker may not use up that
  // step.
  await phone.back()
  await phone.isAt('/pages/tabBars/home')

  // Leaves the home tab first, so that the check of the current tab below proves that applying a
  // theme switches back to it.
  await phone.tap('我的')
  await phone.open('/pages/user/setting/color-theme')
  await chooseColor()
  await phone.page.getByRole('button', { name: '#d16d8e' }).click()
  await phone.tap('确定')
  await phone.type('请选择主题名称', '莓果')
  await phone.tap('应用')
  await agreeTo(phone, '应用成功')
  await phone.isAt('/pages/tabBars/home')
  await expect.poll(() => phone.top.locator('.tab-bar [aria-current]').innerText()).toBe('主页')
  await expect.poll(() => primary(phone)).toBe('#D16D8E')

  await phone.open('/pages/user/setting/color-theme')
  await phone.type('请选择主题名称', '莓果')
  await phone.tap('应用')
  await phone.sees('主题名称重复')
  await phone.tap('主题列表')
  await phone.isAt('/pages/user/setting/theme-records')
  await phone.tap('主题名称:默认主题')
  // A tap on a theme's name puts it in use at once. The custom theme is then no longer the current
  // one.
  await expect.poll(() => primary(phone)).toBe('#CDA777')

  await phone.tap('主题管理')
  const ticks = phone.top.getByRole('checkbox')
  // The first entry is the default theme, which cannot be deleted.
  await ticks.first().click()
  await phone.tap('删除')
  await phone.sees('无可删主题')
  // Closing 主题管理 must clear the ticks: otherwise, the user could tick a theme, put it in use, and then delete it.
  await ticks.last().click()
  await phone.tap('主题管理')
  await phone.tap('主题管理')
  await expect.poll(() => ticks.last().isChecked()).toBe(false)
  await ticks.last().click()
  await phone.tap('删除')
  await phone.page.getByText('主题名称:莓果').waitFor({ state: 'hidden' })
  // The reload shows that the theme is gone from what the app has stored, not only from the list
  // on screen.
  await phone.reload()
  await phone.sees('主题名称:默认主题')
  await phone.lacks('主题名称:莓果')
})

test('formatted text stays readable in a dark theme, and scripts in the text do not run', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.evaluate(() => {
    const theme = { themeName: '夜', bgColor: '#121212', bgPannel: '#1E1E1E', fcm: 'RGBA(30,30,30,0.8)' }
    localStorage.setItem('kestrine:VARDO_CURRENT_THEME', JSON.stringify(theme))
  })
  // The theme was written behind the running app's back, so the app must start again to take it
  // up.
  await phone.page.reload()
  await phone.page.route('**/tenantAnnouncement/getInfo*', async route => {
    // Fetches the real answer and appends to it: an image whose loading fails and would run a
    // script, and a form whose id and class could clash with the app's own elements.
    const reply = await (await route.fetch()).json()
    reply.data.informationContent += `<img src="data:," onerror="window.isTaken = true" hidden>
      <form id="app" class="van-overlay"><p style="color: #333">末段</p></form>`
    await route.fulfill({ json: reply })
  })
  await phone.open('/pages/home/notice/index')
  await phone.tap('新城 A 座大堂本周末更换闸机')
  await phone.isAt('/pages/home/news/detail')
  // The first text comes with the announcement, the second is the planted one, whose dark #333
  // would be hard to read on a dark ground.
  for (const text of ['详情请咨询', '末段']) {
    const [letters, ground] = await phone.top.getByText(text).evaluate(element => {
      const { color, backgroundColor } = getComputedStyle(element)
      // Computed colours can come in several notations. Painting one pixel turns them into red,
      // green, blue and alpha from 0 to 255.
      const paper = document.createElement('canvas').getContext('2d')!
      return [color, backgroundColor].map(paint => {
        // Without clearing, a transparent background would leave the pixel in the colour of the
        // letters, and its alpha would not be 0.
        paper.clearRect(0, 0, 1, 1)
        paper.fillStyle = paint
        paper.fillRect(0, 0, 1, 1)
        return paper.getImageData(0, 0, 1, 1).data
      })
    })
    // The planted #333 has a red value of 51, so it fails here unless the app lightens it. An
    // alpha of 0 means that the text has no ground of its own to cover the theme's.
    expect(letters![0]).toBeGreaterThan(150)
    expect(ground![3]).toBe(0)
  }
  // The text itself must survive, as the loop above found it, but without the form, ids, classes
  // and handlers.
  expect(await phone.top.locator('.rich-text :is([onerror], [id], [class], form)').count()).toBe(0)
  expect(await phone.page.evaluate(() => 'isTaken' in window)).toBe(false)
  // The browser reports the `onerror` planted above as blocked while the app is still cleaning the text. Ignore that
  // report.
  expect(phone.problems.splice(0).filter(text => !text.includes('inline event handler'))).toEqual([])
})
