import { expect, test } from 'vitest'
import { people, phoneOf, useApp } from './app'

useApp()

test('a page whose code could not be fetched opens once the network is back', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/user/attendance/records')
  await phone.sees('正常')
  await phone.page.context().setOffline(true)
  await phone.tap('正常')
  await phone.sees('页面加载失败')
  await phone.page.context().setOffline(false)
  await phone.tap('正常')
  await phone.isAt('/pages/user/attendance/detail')
  await phone.sees('打卡状态')
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})
