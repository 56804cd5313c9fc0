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

test('a photo from the album of the phone reaches the backend as a picture', async () => {
  const { phone, start } = await shellPhone({
    'Camera.chooseFromGallery': () => ({ results: [{ webPath: 'https://localhost/static/images/coffee.png' }] }),
  })
  await start()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.open('/pages/user/complain/index')
  await phone.type('请输入标题信息', '咖啡机缺水')
  await phone.type('请填写10个字以上的问题描述', '三楼的咖啡机从昨天起一直缺水。')
  await phone.tapAll('添加', '从相册选择')
  await phone.sees('1/3')
  await phone.tap('提交')
  await phone.sees('感谢您的反馈,请耐心等待通知结果~')
  await phone.open('/pages/user/complain/records')
  await phone.tap('咖啡机缺水')
  await phone.sees('附件：')
  expect(await phone.top.locator('img[src*="/upload/"]').getAttribute('src')).toMatch(/\.(png|jpeg)$/)
})
