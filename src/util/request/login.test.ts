import { beforeEach, expect, test, vi } from 'vitest'
import { get, installRequestLayer, keepingLogin } from '.'

const session = { token: '', md5UserId: '', areaid: '', tenantid: '' }
const touch = () => dispatchEvent(new Event('pointerdown'))
const rest = () => new Promise(resolve => setTimeout(resolve))
const ask = () => get('/anything')().catch(() => {})

beforeEach(() => {
  session.token = 'token'
  vi.stubGlobal('fetch', async (address: string) => {
    await (address.endsWith('/never') ? new Promise(() => {}) : rest())
    return Response.json({ code: 401 })
  })
  installRequestLayer({
    session: () => session,
    device: () => ({ deviceType: '', deviceId: 'd', deviceSessionId: '' }),
    initDeviced: async () => {},
    apiBaseUrl: () => 'http://park.test',
    proxyUrl: () => '',
    toast: () => {},
    onLoginExpired: () => {
      session.token = ''
    },
    logOut: async () => {},
    openLogin: async () => {},
  })
})

test('who has signed in stays so until a touch, and whatever pages ask by themselves, one thing after the other', async () => {
  await keepingLogin(ask)
  void get('/never')()
  const page = ask().then(ask).then(ask)
  // The second tap of a hasty finger, and one while the page loads.
  touch()
  await rest()
  touch()
  await page
  expect(session.token).toBe('token')
  await rest()
  await ask()
  expect(session.token).toBe('')
})

test('a sign-in may let the login go at once', async () => {
  await keepingLogin(async letGo => letGo())
  await ask()
  expect(session.token).toBe('')
})
