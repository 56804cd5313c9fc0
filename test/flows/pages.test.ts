import { expect, test } from 'vitest'
import { routes } from '../../src/routes'
import { people, phoneOf, useApp } from './app'

useApp()

const opened = routes.filter(({ load, isQuit, transparent }) => load && !isQuit && !transparent).map(({ path }) => path)

test('every page opens, shows something and reports no error', async () => {
  const phone = await phoneOf(people.lin)
  const empty: string[] = []
  for (const path of opened) {
    await phone.open(path)
    const shows = await phone.top.evaluate(page => page.textContent?.trim() || page.querySelector('img, video, iframe'))
    if (!shows) empty.push(path)
    await phone.back()
  }
  expect(empty).toEqual([])
}, 240_000)

test('the back button goes back page by page without a tap in between, then asks before it leaves the app', async () => {
  const phone = await phoneOf(people.lin)
  const way = ['/pages/tabBars/service', ...opened.filter(path => path.startsWith('/pages/user/')).slice(0, 5)]
  for (const path of way) await phone.open(path)
  for (const path of way.slice(0, -1).reverse()) {
    await phone.back()
    await phone.isAt(path)
  }
  await phone.back()
  await phone.sees('再按一次退出应用')
  await phone.isAt('/pages/tabBars/service')
})
