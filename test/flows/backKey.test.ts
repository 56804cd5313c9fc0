import { test } from 'vitest'
import { people, phoneOf, useApp } from './app'

useApp()

test('the back button goes back page by page without a tap in between, then asks before it leaves the app', async () => {
  const phone = await phoneOf(people.lin)
  const settings = ['index', 'service-terms', 'color-theme', 'theme-records', 'license']
  const way = ['/pages/tabBars/service', ...settings.map(name => `/pages/user/setting/${name}`)]
  for (const path of way) await phone.open(path)
  for (const path of way.slice(0, -1).reverse()) {
    await phone.back()
    await phone.isAt(path)
  }
  await phone.back()
  await phone.sees('再按一次退出应用')
  await phone.isAt('/pages/tabBars/service')
})
