/*
 * Handles captchas, text message codes, registration, login and logout for the sandbox. A matching
 * captcha allows one request for a text message, and the code in that message passes `checkCode`
 * once. Because a code is used up there, the handlers check the phone and compare the two
 * passwords before they call it. Both ways to log in end in `signIn`.
 */
import { randomInt } from 'node:crypto'
import * as api from '@/api/consumerUser'
import * as messageSendApi from '@/api/messageSend'
import { canReceiveSms } from '@/common/checks'
import { isEvidence } from '../kit/evidence'
import { drawCaptcha } from '../kit/captcha'
import { collection, now, refuse, resource, steps } from '../kit'
import { log } from '../kit/journal'
import { newPerson, persons, sessions, signedIn, signIn, type Person } from '../kit/session'

/** The code in every text message. It is always the same, so that nobody has to look for it. */
const smsCode = '1234'
/**
 * In milliseconds: a code is good for 600,000, which is ten minutes, and the same phone can get
 * another after one minute.
 */
const validFor = 10 * 60_000
const againAfter = 60_000

export const captchas = collection<{ id: string; text: string }>('captcha')
const messages = collection<{ id: string; phone: string; code: string; sentAt: number; time: string }>('sms')

const personOf = (phone: string) => persons.rows.find(person => person.phone === phone.trim())

/**
 * A wrong or late code removes nothing, so a typing mistake does not cost the user the message.
 */
function checkCode(phone: string, code: string) {
  const sent = messages.rows.find(message => message.phone === phone && message.code === code)
  if (!sent || Date.now() - sent.sentAt > validFor) refuse('短信验证码错误或已过期')
  messages.remove(sent.id)
}

function setPassword(person: Person, password: string) {
  // The value is stored as the digest, so it must already have that form: 32 lowercase hex digits,
  // not the password as typed.
  if (!/^[\da-f]{32}$/.test(password)) refuse('密码格式有误')
  Object.assign(person, { digest: password, isWeak: false })
}

resource(
  api,
  {
    captcha: () => {
      // The upper bound is exclusive, so the number has four digits, from 1000 to 9999.
      const { text } = captchas.add({ text: String(randomInt(1000, 10_000)) })
      // Drops the rows from position 50 on, so the list does not grow with each image.
      captchas.rows.splice(50)
      return new Response(drawCaptcha(text), { headers: { 'content-type': 'image/png', 'cache-control': 'no-store' } })
    },

    login: ({ input }) => {
      const person = personOf(input.username)
      // Both cases share one message, so the reply does not tell which of the two was wrong.
      if (!person || !isEvidence(input.evidence, person.phone, person.digest)) refuse('手机号或密码错误')
      return signIn(person)
    },

    loginBySms: ({ input }) => {
      const person = personOf(input.phone)
      if (!person) refuse('该手机号还没有注册')
      checkCode(input.phone, input.code)
      return signIn(person)
    },

    addUser: ({ input }) => {
      const { phone, password, confirmPassword, code, nickName } = input
      if (!canReceiveSms(phone)) refuse('手机号有误')
      if (personOf(phone)) refuse('该手机号已注册')
      if (password !== confirmPassword) refuse('两次密码输入不一致')
      checkCode(phone, code)
      const person = persons.add(newPerson(nickName, phone, ''))
      setPassword(person, password)
      Object.assign(person, { userId: person.id, realName: '' })
    },

    editPassword: ({ input }) => {
      // A request without `confirmPassword` counts as confirmed.
      const { phone, password, confirmPassword = password, code } = input
      const person = personOf(phone) ?? refuse('该手机号还没有注册')
      if (password !== confirmPassword) refuse('两次密码输入不一致')
      checkCode(phone, code)
      setPassword(person, password)
    },
  },
  { isPublic: true },
)

resource(api, {
  logout: ({ headers }) => {
    // Ends only the session with this token; the person's other logins stay.
    sessions.rows = sessions.rows.filter(session => session.token !== headers.get('token'))
  },
})

resource(
  messageSendApi,
  {
    /** Needs the digits of a captcha, unless a signed-in user asks for a code to their own phone. */
    sendSmsCode: ({ text, headers }) => {
      const phone = text('phone')
      // A matching captcha is used up even if no message follows, and a wrong one is refused. With
      // a blank one, the phone must be the signed-in user's own.
      const shown = captchas.rows.find(captcha => captcha.text === text('captcha'))
      if (shown) captchas.remove(shown.id)
      else if (text('captcha') || signedIn(headers.get('token')).phone !== phone) refuse('图片验证码错误')
      // The result is 0 for a number that cannot get messages, 2 if the last message is under a
      // minute old, and 1 once sent.
      if (!canReceiveSms(phone)) return 0
      if (messages.rows.some(sent => sent.phone === phone && Date.now() - sent.sentAt < againAfter)) return 2
      messages.add({ phone, code: smsCode, sentAt: Date.now(), time: now() })
      log(`SMS to ${phone}: ${smsCode}`)
      return 1
    },
  },
  { isPublic: true },
)

steps('短信验证码', messages, message => `${message.phone}：${message.code}`, {}, { isTool: true })

steps(
  '已登录',
  sessions,
  session => `${persons.find(session.personId)?.nickName}`,
  {
    使登录过期: { run: session => sessions.remove(session.id) },
  },
  { isTool: true },
)
