import { expect, test } from 'vitest'
import { people, signIn, useApp } from './app'
import { shellPhone } from './shellPhone'

useApp()

test('the built app starts in the phone shell, obeys its back key and keeps the session in its storage', async () => {
  const { phone, asked, start, tell } = await shellPhone()
  await start()
  await phone.isAt('/pages/login/login/index')
  await expect.poll(asked).toContain('SplashScreen.hide')
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  expect(asked()).toContain('CapacitorHttp.request')

  await phone.tap('周边服务')
  await phone.isAt('/pages/special-around/index')
  await tell('backButton')
  await phone.isAt('/pages/tabBars/home')

  await start()
  await phone.isAt('/pages/tabBars/home')
  await phone.sees('周边服务')
})

test('started without a network, the sign-in page fetches its picture as soon as there is one', async () => {
  const { phone, start, joinNetwork } = await shellPhone()
  await joinNetwork('none')
  await start()
  await phone.sees('点击重试')
  await joinNetwork('wifi')
  await phone.top.getByAltText('图片验证码').waitFor()
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})
