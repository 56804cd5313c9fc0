/*
 * Runs the logins against a fake `fetch` and a map in place of the protected storage, and checks
 * what is sent, what is remembered and where. The fake looks up its reply in `answers`, which a
 * test can change before it signs in, and logs the requests in `sent` in their order. `restart`
 * imitates a new start of the app: the store is new, while `localStorage` and `safe` keep their
 * contents.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { secureStore } from '@/platform'
import { useUserStore } from '@/store'
import { connectRequests } from '../../../../../test/requests'
import { createEvidence, doPasswordLogin, doSmsLogin } from './logIn'

/**
 * The space at the end tells two uses apart: the login sends the trimmed number, but the number is
 * remembered as typed.
 */
const credentials = { phone: '13800138001 ', password: 'Park@2026' }
const digest = 'e418fa568274ee52c5778d8fea9fead6'

let answers: Record<string, unknown>
let sent: string[]
let safe: Map<string, string>

/**
 * Tests must read the store again after this call, since a store they fetched before belongs to
 * the old Pinia.
 */
function restart() {
  setActivePinia(createPinia())
  return connectRequests()
}

beforeEach(() => {
  const login = { token: 'token', userId: 'hash', defaultPWD: '0', isWeekPWD: '0' }
  const area = { id: 'A', areaCode: 'A', tenantId: 'T' }
  answers = {
    login,
    loginBySms: login,
    getAreaOption: [area],
    addByCondition: 1,
    managerAndAuthenticateByVersion: { userInfo: {}, menuList: [], enterpriseInfo: [] },
  }
  sent = []
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit) => {
    const { pathname, search } = new URL(address)
    // The last part of the path picks the answer, so "loginBySms" needs its own key. A name that
    // `answers` lacks gets a reply without `data`.
    const name = pathname.split('/').at(-1)!
    sent.push(`${name}${search}${body ?? ''}`)
    return Response.json({ code: 200, data: answers[name] })
  })
  safe = new Map()
  vi.spyOn(secureStore, 'get').mockImplementation(async key => safe.get(key))
  vi.spyOn(secureStore, 'set').mockImplementation(async (key, text) => void safe.set(key, text))
  vi.spyOn(secureStore, 'remove').mockImplementation(async key => void safe.delete(key))
  restart()
})

test('a sign-in proves the password without sending it, and asks for the menus of the chosen area', async () => {
  // The expected text was encrypted with OpenSSL, to check the app's cipher against another program.
  expect(await createEvidence(credentials.phone, credentials.password)).toBe(
    '3dcf7b702a8ac646a17a6885953516726fd3be7d774d61e7e40fc3378b2ef49f441094c27fa6b67527e685adb453bc6b',
  )
  expect(await doPasswordLogin(credentials, false)).toBe('signed in')
  expect(sent[0]).toContain('"username":"13800138001"')
  expect(sent.at(-1)).toMatch(/^managerAndAuthenticateByVersion\?.*areaId=A&tenantId=T/)
  expect(sent.join()).not.toMatch(new RegExp(`${credentials.password}|${digest}`))
})

// The backend's flags count as text and as numbers, and one of the two is enough.
test.each([
  { defaultPWD: '1', isWeekPWD: '0' },
  { defaultPWD: 0, isWeekPWD: 1 },
])('with a weak or default password (%o), nothing is remembered or loaded', async flags => {
  answers.login = { token: 'token', userId: 'hash', ...flags }
  expect(await doPasswordLogin(credentials, true)).toBe('weak password')
  // The one request is the login itself; those for the area and the menus would come after it.
  expect(sent).toHaveLength(1)
  expect(useUserStore()).toMatchObject({ isWeakPwd: { value: '1', noticeTime: 1 }, loginInfo: { type: '1' } })
})

test('a remembered password is kept only in the protected storage, and only until the next sign-in by SMS', async () => {
  await doPasswordLogin(credentials, true)
  expect(JSON.stringify({ ...localStorage })).not.toContain(credentials.password)
  const { loginInfo } = restart()
  expect(loginInfo).toMatchObject({ type: '2', phone: credentials.phone })
  // The password comes from the protected storage asynchronously, so it can arrive later than the
  // type and the phone number.
  await expect.poll(() => useUserStore().loginInfo.password).toBe(credentials.password)

  await doSmsLogin({ phone: '13800138001', code: '1234' })
  expect(JSON.parse(localStorage.getItem('kestrine:LOGIN_USER_INFO')!)).toEqual({ phone: '13800138001', way: 0 })
  expect([restart().loginInfo, safe.size]).toEqual([{ type: '1', phone: '', password: '' }, 0])
})

test('without a protected storage, only the phone number is remembered', async () => {
  // Brings back the real `secureStore` methods. The `fetch` stub stays, as it is a replaced global
  // and not a spy.
  vi.restoreAllMocks()
  await doPasswordLogin(credentials, true)
  expect(useUserStore().loginInfo).toEqual({ type: '2', phone: credentials.phone, password: '' })
})

test('a password that an older version kept in the common storage moves to the protected one', async () => {
  localStorage.setItem('kestrine:LOGIN_USER_INFO', JSON.stringify({ type: '2', ...credentials }))
  restart()
  await expect.poll(() => useUserStore().loginInfo.password).toBe(credentials.password)
  expect([...safe.values()]).toEqual([credentials.password])
  expect(localStorage.getItem('kestrine:LOGIN_USER_INFO')).not.toContain(credentials.password)
})
