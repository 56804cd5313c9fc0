/*
 * Checks the sign-in and password forms on a phone where nobody is signed in. The tests look at
 * how error messages come and go: while typing, on leaving a field, on switching the form and
 * after a refusal by the backend.
 */
import { expect, test } from 'vitest'
import { newPhone, people, signIn, useApp } from './app'

useApp()

test('a tap on a button counts even if it makes an error message appear that moves the button', async () => {
  const phone = await newPhone()
  const link = phone.top.getByRole('button', { name: '密码登录' })
  // Measured before the error message can move the button. The later tap uses these raw
  // coordinates, since a locator would follow the button to its new place.
  const { x, y } = (await link.boundingBox())!
  await phone.top.getByPlaceholder('请输入手机号码').tap()
  await phone.page.touchscreen.tap(x + 20, y + 6)
  await phone.sees('忘记密码?')

  await phone.top.getByPlaceholder('请输入密码').tap()
  await phone.top.getByPlaceholder('请输入手机号码').tap()
  await phone.sees('请填写密码')
})

test('fields are checked while typing; switching between SMS and password clears the error messages, but not the input', async () => {
  const phone = await newPhone()
  const captcha = () => phone.top.getByAltText('图片验证码').getAttribute('src')
  // An unchanged address means that no new picture was loaded, so the 1234 already typed still
  // belongs to it.
  const picture = await captcha()
  await phone.type('请输入图片验证码', '1234')
  await phone.type('请输入手机号码', '138')
  await phone.sees('手机号码不正确')
  await phone.tap('密码登录')
  await phone.lacks('手机号码不正确')
  await phone.tap('验证码登录')
  expect([await captcha(), await phone.top.getByPlaceholder('请输入图片验证码').inputValue()]).toEqual([
    picture,
    '1234',
  ])

  await phone.tap('密码登录')
  await phone.tap('忘记密码?')
  await phone.isAt('/pages/login/login/forget-password')
  await phone.type('请输入新密码', 'short')
  await phone.sees('长度9位及以上')
  // Twenty-six characters, which the field must keep whole rather than cut off.
  const tooLong = 'Made-by-1-password-manager'
  await phone.type('请输入新密码', tooLong)
  expect(await phone.top.getByPlaceholder('请输入新密码').inputValue()).toBe(tooLong)
})

test('if the backend refuses a sign-in, its message shows both as a notice and in a dialog', async () => {
  const phone = await newPhone()
  await phone.isAt('/pages/login/login/index')
  // Answers in place of the backend, so the password given below does not matter.
  await phone.page.route('**/consumerUser/login', route => route.fulfill({ json: { code: 50003, msg: '账号已停用' } }))
  await signIn(phone, people.su.phone, 'any')
  await expect.poll(() => phone.page.getByText('账号已停用').count()).toBe(2)
})
