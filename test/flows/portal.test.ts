/*
 * Checks the portal's posts and what its tabs show if an area offers no services. The first test
 * finds posts by a piece of their text and works through their menus, where the choices depend on
 * whose post it is. The second changes one answer of the backend on its way to the app, then
 * visits two areas in turn.
 */
import { expect, test } from 'vitest'
import { moveTo, people, phoneOf, useApp } from './app'

useApp()

test('in the portal, users can like posts, delete their own posts after confirming, and only report those of others', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('热榜')
  await phone.sees('两分钟看完新城图书馆')
  await phone.tap('圈子')

  const post = (text: string) => phone.top.getByRole('article').filter({ hasText: text })
  const like = post('四十家小店').getByRole('button', { name: '点赞' })
  await like.click()
  await expect.poll(() => like.innerText()).toBe('187')

  await post('教会了省电').getByRole('button', { name: '展开全文' }).click()
  await phone.sees('顺便招一位喜欢折腾硬件的同事')

  const own = post('午休绕着中央公园')
  await own.getByRole('button', { name: '更多' }).click()
  // Cancel first: the post must survive that, and disappear only after the second, confirmed
  // attempt.
  await phone.tap('删除')
  await phone.tap('取消')
  await expect.poll(() => own.count()).toBe(1)
  await own.getByRole('button', { name: '更多' }).click()
  await phone.tap('删除')
  await phone.tap('确认')
  await expect.poll(() => own.count()).toBe(0)

  await post('四十家小店').getByRole('button', { name: '更多' }).click()
  // Wait for 举报 before looking for 删除. Before the menu is open, 删除 would be missing in any case.
  await phone.sees('举报')
  await expect.poll(() => phone.page.getByText('删除', { exact: true }).filter({ visible: true }).count()).toBe(0)

  // The tap that closes the menu must do nothing else, though it hits the button for a like.
  const { x, y } = (await like.boundingBox())!
  // Tap the bare point on the screen. A click on the locator would wait until nothing covers the
  // button, and so would never hit the open menu.
  await phone.page.touchscreen.tap(x + 10, y + 10)
  await phone.page.getByText('举报').waitFor({ state: 'hidden' })
  await expect.poll(() => like.innerText()).toBe('187')
})

test('if an area has no menus, the tabs of the portal and of the classic home say so, and the user can sign out', async () => {
  const phone = await phoneOf(people.lin)
  // Set this up before moving, so that both areas get the changed answer. Only `menuList` becomes
  // null; the rest stays as the backend sent it.
  await phone.page.route('**/managerAndAuthenticateByVersion*', async route => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, menuList: null } } })
  })
  const note = '当前园区还没有开通这里的服务'
  await moveTo(phone, '云谷园区')
  await phone.sees(note)
  await phone.tap('服务')
  await phone.sees(note)
  await phone.tap('主页')
  await moveTo(phone, '云谷新城')
  await phone.tap('我的')
  await phone.sees(note)
  await phone.tap('退出登录')
  await phone.isAt('/pages/login/login/index')
})
