/*
 * Plays the ways into and out of the app in a browser: registering, signing in, changing
 * passwords, expired logins and a change of user on one phone. The helpers fill in forms by their
 * placeholders and build on one another: a captcha leads to a text message, its code to a new
 * password, and that to the sign-in page. Tests sign in as sample people or register new numbers,
 * then check the page reached, the requests sent and what the browser has stored. Where timing
 * matters, an answer is held or lost before the step that asks for it.
 */
import { expect, test } from 'vitest'
import { captchas } from '../../sandbox/resources/consumerUser'
import { newPhone, office, people, Phone, phoneOf, running, sentTo, signIn, useApp } from './app'
import { agreeTo, holdAnswer, loseAnswer } from './steps'

useApp()

const login = '/pages/login/login/index'
/**
 * Strong enough that signing in with it leads straight to the home tab, whereas the weak passwords
 * further down bring up a demand to change them.
 */
const strong = 'Yungu-2026'

/** Types the digits of the captcha, requests the text message and types its code. */
async function proveByMessage(phone: Phone, [captcha, code] = ['请输入图片验证码', '请输入验证码'], text = '1234') {
  await phone.top.getByAltText('图片验证码').waitFor()
  // The picture cannot be read here, so the text comes from the first row of the sandbox's own
  // captchas.
  await phone.type(captcha!, captchas.rows[0]!.text)
  await phone.tap('获取验证码')
  // The pattern accepts both 查看 and 查收, so either wording of the notice will do. The dialog has to
  // be answered before the code is typed.
  await agreeTo(phone, /查[看收]/)
  await phone.type(code!, text)
}

/** Repeats the new password: first with a mistake, which is refused, and then correctly. */
async function repeatPassword(phone: Phone, button: string) {
  // Gives Yungu-20260 against Yungu-2026: one extra character at the end, so a comparison of the
  // beginning alone would let it pass.
  await phone.type('请确认新密码', `${strong}0`)
  await phone.tap(button)
  // Waiting for the complaint proves that the first tap was refused. Without it, the second entry
  // could hide a form that accepts anything.
  await phone.sees(/不一致/)
  await phone.type('请确认新密码', strong)
  await phone.tap(button)
}

/**
 * Ends with the tap on the button and does not wait for the outcome, so that a test can hold back
 * the answer and act in the meantime.
 */
async function sendNewPassword(phone: Phone) {
  await proveByMessage(phone)
  await phone.type('请输入新密码', strong)
  await repeatPassword(phone, '提交')
}

async function chooseNewPassword(phone: Phone) {
  await sendNewPassword(phone)
  await phone.isAt(login)
}

/**
 * Starts at the sign-in page and ends with the tap on 注册; the caller checks the outcome. If `code`
 * is left out, the default 1234 of `proveByMessage` applies, because a default also replaces an
 * undefined argument.
 */
async function register(phone: Phone, number: string, code?: string) {
  await phone.isAt(login)
  // `isVisible` answers at once instead of waiting, so the page must have been reached before. If
  // the link to the password form is not shown, the tap is skipped.
  if (await phone.top.getByText('密码登录').isVisible()) await phone.tap('密码登录')
  await phone.tap('没有账号？去注册')
  await phone.isAt('/pages/login/register/index')
  await phone.type('请输入手机号', number)
  // The fields for captcha and code have other placeholders here than on the other forms, so both
  // are passed.
  await proveByMessage(phone, ['请输入右边验证码', '请输入手机验证码'], code)
  await phone.type('请输入密码', strong)
  await phone.top.getByRole('checkbox').click()
  await repeatPassword(phone, '注册')
}

test('a new user registers and signs in; the registration form does not keep what was typed', async () => {
  const phone = await newPhone()
  await register(phone, '13912345678')
  await agreeTo(phone, '注册成功')
  await phone.isAt(login)
  // The number typed at registration is handed on to the sign-in form. Polling allows for a field
  // that is filled shortly after the page appears.
  await expect.poll(() => phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe('13912345678')
  await phone.tap('《用户协议》')
  await phone.isAt('/pages/login/protocol/protocol2')
  await phone.swipeBack()
  await phone.isAt(login)
  // The registration page is still behind the sign-in page in the history, so going back shows
  // whether it has kept the password or other entries.
  await phone.back()
  await phone.isAt('/pages/login/register/index')
  for (const field of await phone.top.getByRole('textbox').all()) await expect.poll(() => field.inputValue()).toBe('')
  await phone.back()
  await phone.isAt(login)
  await signIn(phone, '13912345678', strong)
  await phone.isAt('/pages/tabBars/home')
})

// Each row has one fault: the first a taken number with the right code, the second a free number
// with a wrong code. So the reason shown can come from nothing else.
test.each([
  [people.su.phone, '1234', '该手机号已注册'],
  ['13912345679', '4321', '短信验证码错误或已过期'],
])('a taken number or a wrong code stops the registration: %s, %s', async (number, code, reason) => {
  const phone = await newPhone()
  await register(phone, number, code)
  await agreeTo(phone, reason)
  // After the refusal the number is still in the form, so the user need not type it again.
  await expect.poll(() => phone.top.getByPlaceholder('请输入手机号').inputValue()).toBe(number)
})

test('the enter key signs in only after the user has accepted the agreements', async () => {
  const phone = await newPhone()
  await phone.isAt(login)
  await phone.type('请输入手机号码', people.jiang.phone)
  await proveByMessage(phone)
  const code = phone.top.getByPlaceholder('请输入验证码')
  await code.press('Enter')
  await agreeTo(phone, '请先阅读并同意《用户协议》和《隐私政策》')
  await phone.hurries()
  await phone.rests()
  await phone.top.getByText('我已阅读并同意').click()
  // Sends the code typed before: the refused attempt must neither clear the field nor use up the
  // code.
  await code.press('Enter')
  await phone.isAt('/pages/tabBars/home')
})

test('a user who has forgotten the password sets a new one', async () => {
  const phone = await newPhone()
  await phone.isAt(login)
  await phone.tap('密码登录')
  await phone.tap('忘记密码?')
  await phone.isAt('/pages/login/login/forget-password')
  await phone.type('请输入手机号码', people.chen.phone)
  await chooseNewPassword(phone)
  // Without a third argument, `signIn` uses a password of its own, which must no longer work after
  // the reset.
  await signIn(phone, people.chen.phone)
  await agreeTo(phone, '手机号或密码错误')
  await expect.poll(() => phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe(people.chen.phone)
  await signIn(phone, people.chen.phone, strong)
  await phone.isAt('/pages/tabBars/home')
})

test('a new password is saved only if the user repeats it correctly', async () => {
  const phone = await phoneOf(people.jiang)
  await phone.open('/pages/user/personal-info/edit-password')
  // This form is filled in without a captcha, so `proveByMessage`, which waits for the picture,
  // cannot be used.
  await phone.tap('获取验证码')
  await agreeTo(phone, '验证码发送成功')
  await phone.type('请输入验证码', '1234')
  await phone.type('请输入新密码', strong)
  await repeatPassword(phone, '提交')
  await phone.sees('提交成功')
})

test.each([people.he, people.fang])(
  '$about：a weak password must be changed before anything else',
  async ({ phone: number, password }) => {
    const phone = await newPhone()
    await phone.isAt(login)
    await signIn(phone, number, password!)
    await agreeTo(phone, '您的密码强度较弱，是否立即修改?')
    await phone.isAt('/pages/login/login/reset-password')
    // The number comes along from the sign-in form, so the user does not have to enter it again.
    await expect.poll(() => phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe(number)
    await chooseNewPassword(phone)
    await signIn(phone, number, strong)
    await phone.isAt('/pages/tabBars/home')
  },
)

test('after a change of the password, the user has to sign in at the next start of the app', async () => {
  const phone = await phoneOf(people.zhou)
  await phone.open('/pages/user/personal-info/index')
  await phone.tap('修改密码')
  await phone.isAt('/pages/login/login/reset-password')
  // Must be set up before the password changes, since the logout is sent in the course of it. The
  // sign-in page then has to appear while that answer is still outstanding.
  const signOut = await holdAnswer(phone, '/consumerUser/logout')
  await chooseNewPassword(phone)
  signOut.release()
  // Leave the app, and open it by its root address. A reload would prove nothing: it opens the last page again, and
  // that is the sign-in page anyway.
  await phone.page.goto('about:blank')
  await phone.page.goto(running().url)
  await phone.isAt(login)
})

test('after a login has expired, the next user sees no page of the former user', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/user/complain/index')
  await phone.type('请输入标题信息', '电梯')
  // The login ends at the backend while the phone knows nothing of it. The next request, caused by
  // the tap below, is what leads to the sign-in page.
  await office('step', { group: '已登录', step: '使登录过期' })
  await phone.tap('反馈记录')
  await phone.isAt(login)
  // Makes the first sign-in fail for want of an answer. The detour through registration then adds
  // further pages before the second one.
  await loseAnswer(phone, '/managerAndAuthenticateByVersion*')
  await signIn(phone, people.su.phone)
  await phone.sees('网络连接不可用')
  await register(phone, '13912345670')
  await agreeTo(phone, '注册成功')
  await phone.isAt(login)
  await signIn(phone, people.su.phone)
  await phone.isAt('/pages/tabBars/home')
  // Just the home page may be left in the document; the complaint form with its typed title must
  // be gone.
  expect(await phone.page.locator('.page-view').count()).toBe(1)
  // The lost answer is the one problem expected. `splice(0)` also empties the list, so it is not
  // left there.
  expect(phone.problems.splice(0)).toEqual([expect.stringContaining('ERR_FAILED')])
})

test('the next user of a phone neither sees nor sends anything of the former one', async () => {
  const phone = await phoneOf(people.lin)
  const { info, enterprise } = await phone.page.evaluate(() => ({
    info: localStorage['kestrine:USER_INFO'],
    enterprise: localStorage['kestrine:CURRENT_ENTERPRISE_ID'],
  }))
  // Makes sure that the former user's data was stored at all; otherwise the checks for its absence
  // below would prove nothing.
  expect(info).toContain(people.lin.phone)
  // A second tab of the same context shares `localStorage` with the first, so it is affected by
  // the change of user.
  const otherTab = new Phone(await phone.page.context().newPage())
  await otherTab.page.goto(phone.page.url())
  await otherTab.isAt('/pages/tabBars/home')
  await otherTab.open('/pages/user/personal-info/index')

  // Starts to listen before the reload, so that a request sent while the app starts with the
  // expired login is caught.
  const askedByNobody = sentTo(phone, '/area/getAreaOption')
  await office('step', { group: '已登录', step: '使登录过期' })
  await phone.reload()
  await phone.isAt(login)
  expect(askedByNobody).toEqual([])

  const sent: string[] = []
  // Address and body together, so that both query parameters and posted fields are searched.
  phone.page.on('request', request => sent.push(request.url() + (request.postData() ?? '')))
  await signIn(phone, people.su.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.rests()
  const kept = await phone.page.evaluate(() => JSON.stringify({ ...localStorage }))
  for (const text of [people.lin.phone, people.lin.id, people.lin.name, JSON.parse(enterprise)]) {
    expect(sent.join()).not.toContain(text)
    // The enterprise's id is stored as JSON, hence the parsing. It may remain in storage, but the
    // next user must not send it.
    if (text !== JSON.parse(enterprise)) expect(kept).not.toContain(text)
  }
  // This tab was on the former user's personal page; after a reload it has to follow the new login
  // to the home tab.
  await otherTab.reload()
  await otherTab.isAt('/pages/tabBars/home')
})

test('without signing in, the home button of a page leads back to the sign-in page', async () => {
  const phone = await newPhone()
  await phone.isAt(login)
  await phone.open('/pages/web-page/index')
  await phone.tap('主页')
  await phone.isAt(login)
})

test('if the answer to a password reset arrives only after another user has signed in, that user stays on the home tab', async () => {
  // Start the backend afresh: it sends each number only one message a minute, and 苏禾 got hers in a test above.
  await office('fresh')
  const phone = await newPhone()
  await phone.tap('密码登录')
  await phone.tap('忘记密码?')
  await phone.isAt('/pages/login/login/forget-password')
  await phone.type('请输入手机号码', people.su.phone)
  const answer = await holdAnswer(phone, '/editPassword')
  await sendNewPassword(phone)
  // Waits until the backend has answered, so the password is already changed when the user goes
  // back; the phone just has not heard of it.
  await answer.given
  await phone.back()
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  answer.release()
  await phone.sees('提交成功')
  // That nothing happens cannot be polled for. The fixed wait leaves time for a delayed move to
  // the sign-in page, which the next line would notice.
  await phone.page.waitForTimeout(2500)
  await phone.isAt('/pages/tabBars/home')
})
