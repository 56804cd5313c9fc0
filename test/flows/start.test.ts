import { test } from 'vitest'
import { newPhone, office, people, signIn, useApp } from './app'

useApp()

test('after an advertisement comes the sign-in; a reload keeps page and tab, a new start leads home', async () => {
  await office('switch', { name: 'launchPage', value: 'pictures' })
  const phone = await newPhone()
  await phone.tap('跳过')
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')

  await phone.open('/pages/tabBars/pass')
  await phone.reload()
  await phone.isAt('/pages/tabBars/pass')
  await phone.open('/pages/login/protocol/protocol')
  await phone.reload()
  await phone.isAt('/pages/login/protocol/protocol')
  await phone.back()
  await phone.isAt('/pages/tabBars/pass')

  await phone.page.goto(phone.page.url().split('#')[0]!)
  await phone.page.reload()
  await phone.tap('跳过')
  await phone.isAt('/pages/tabBars/home')
})
