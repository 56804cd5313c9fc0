import { expect, test } from 'vitest'
import { commonPassword } from '../../sandbox/people'
import { pluginHeaders, shellScript, type Message, type Natives } from '../phoneShell'
import { newPhone, people, signIn, useApp } from './app'

useApp()

/** A phone whose next start is one in the Android shell; only the native side is played. */
async function phoneWithShell() {
  const phone = await newPhone()
  const kept = new Map<string, string>()
  const messages: Message[] = []
  const natives: Natives = {
    'Preferences.keys': () => ({ keys: [...kept.keys()] }),
    'Preferences.get': ({ key }) => ({ value: kept.get(key) ?? null }),
    'Preferences.set': ({ key, value }) => void kept.set(key, value),
    'Preferences.remove': ({ key }) => void kept.delete(key),
    'Device.getInfo': () => ({ platform: 'android', manufacturer: 'Acme', model: 'One', osVersion: '15' }),
    'Device.getId': () => ({ identifier: 'a1b2' }),
    'Network.getStatus': () => ({ connected: true, connectionType: 'wifi' }),
    'SecureStorage.internalGetItem': () => ({ data: null }),
  }
  const nameOf = ({ pluginId, methodName }: Message) => `${pluginId}.${methodName}`
  const reply = (message: Message, data: unknown) =>
    phone.page.evaluate(`Capacitor.fromNative(${JSON.stringify({ ...message, success: true, data })})`)

  await phone.page.exposeFunction('toNative', async (text: string) => {
    const message = JSON.parse(text) as Message
    messages.push(message)
    if (message.methodName === 'addListener') return
    // The page that asked may be gone by now.
    await reply(message, natives[nameOf(message)]?.(message.options)).catch(() => undefined)
  })
  await phone.page.addInitScript(`
    window.Capacitor = { PluginHeaders: ${JSON.stringify(pluginHeaders)} }
    window.androidBridge = { postMessage: text => void toNative(text) }
    window.CapacitorHttpAndroidInterface = { isEnabled: () => false }
    window.CapacitorCookiesAndroidInterface = { isEnabled: () => false }
    ${shellScript}`)
  return {
    phone,
    asked: () => messages.map(nameOf),
    async start() {
      await phone.page.evaluate('localStorage.clear(), sessionStorage.clear()')
      await phone.page.goto(new URL(phone.page.url()).origin)
    },
    pressBackKey: () =>
      reply(
        messages.findLast(({ options }) => options?.eventName === 'backButton')!,
        {},
      ),
  }
}

test('the built app starts in the phone shell, obeys its back key and keeps the session in its storage', async () => {
  const { phone, asked, start, pressBackKey } = await phoneWithShell()
  await start()
  await phone.isAt('/pages/login/login/index')
  await expect.poll(asked).toContain('SplashScreen.hide')
  await signIn(phone, people.lin.phone, commonPassword)
  await phone.isAt('/pages/tabBars/home')

  await phone.tap('周边服务')
  await phone.isAt('/pages/special-around/index')
  await pressBackKey()
  await phone.isAt('/pages/tabBars/home')

  await start()
  await phone.isAt('/pages/tabBars/home')
  await phone.sees('周边服务')
})
