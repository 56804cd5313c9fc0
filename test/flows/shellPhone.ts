import type { Route } from 'playwright-core'
import { nameOf, pluginHeaders, shellScript, type Message, type Natives } from '../phoneShell'
import { newPhone, running } from './app'

/** The app's address in the web view. */
const origin = 'https://localhost'
/**
 * The path to which the web view sends GET requests for other servers: the phone's native side fetches the address in
 * the query parameter `u`.
 */
const viaNetwork = '/_capacitor_http_interceptor_'
/** Requests to this path are messages to the phone's native side. */
const viaBridge = '/played-native-side'

interface NativeRequest {
  url: string
  method: string
  headers: Record<string, string>
  data?: unknown
  dataType?: string
}
interface FormEntry {
  key: string
  value: string
  type: string
  contentType: string
  fileName: string
}

function formOf(entries: FormEntry[]) {
  const form = new FormData()
  for (const { key, value, type, contentType, fileName } of entries) {
    if (type === 'string') form.append(key, value)
    else form.append(key, new File([Buffer.from(value, 'base64')], fileName, { type: contentType }))
  }
  return form
}

/** Plays the native method `CapacitorHttp.request`, by which the shell sends every request but a GET. */
async function sendNatively({ url, method, headers: given, data, dataType }: NativeRequest) {
  const headers = new Headers(given)
  const isForm = dataType === 'formData'
  // Drop the header: it names the boundary between the parts of the form that the app sent. `fetch` sets another one
  // for the form that is built here.
  if (isForm) headers.delete('content-type')
  const body = isForm ? formOf(data as FormEntry[]) : typeof data === 'string' ? data : JSON.stringify(data)
  const answer = await fetch(url, { method, headers, body })
  const text = await answer.text()
  const isJson = answer.headers.get('content-type')?.includes('application/json')
  return {
    url,
    status: answer.status,
    headers: Object.fromEntries(answer.headers),
    data: isJson ? JSON.parse(text) : text,
  }
}

/**
 * An Android phone that runs the built app. Only the phone's native side is played: `natives` adds native methods to
 * those that every start needs, or replaces them.
 */
export async function shellPhone(natives: Natives = {}) {
  const phone = await newPhone()
  const { url: backend } = running()
  const addresses = { vuex_proxy_url: `${backend}/customer`, API_BASE_URL: `${backend}/customer` }
  const kept = new Map(Object.entries(addresses).map(([key, value]) => [key, JSON.stringify(value)]))
  const messages: Message[] = []
  let connectionType = 'wifi'
  const isOffline = () => connectionType === 'none'
  const played: Natives = {
    'CapacitorHttp.request': options =>
      isOffline()
        ? Promise.reject({ code: 'UnknownHostException' })
        : sendNatively(options as unknown as NativeRequest),
    'Preferences.keys': () => ({ keys: [...kept.keys()] }),
    'Preferences.get': ({ key }) => ({ value: kept.get(key) ?? null }),
    'Preferences.set': ({ key, value }) => void kept.set(key, value),
    'Preferences.remove': ({ key }) => void kept.delete(key),
    'Device.getInfo': () => ({ platform: 'android', manufacturer: 'Acme', model: 'One', osVersion: '15' }),
    'Device.getId': () => ({ identifier: 'a1b2' }),
    'Network.getStatus': () => ({ connected: !isOffline(), connectionType }),
    'SecureStorage.internalGetItem': () => ({ data: null }),
    'ScreenBrightness.getBrightness': () => ({ brightness: 0.5 }),
    'Camera.requestPermissions': () => ({ camera: 'granted' }),
    ...natives,
  }

  async function answerNatively(message: Message) {
    messages.push(message)
    if (message.methodName === 'addListener') return {}
    try {
      return { ...message, success: true, data: await played[nameOf(message)]?.(message.options) }
    } catch (error) {
      return { ...message, success: false, error }
    }
  }

  async function serve(route: Route) {
    const { pathname, search, searchParams } = new URL(route.request().url())
    if (pathname === viaBridge) return route.fulfill({ json: await answerNatively(route.request().postDataJSON()) })
    if (pathname === viaNetwork && isOffline()) return route.abort()
    const url = pathname === viaNetwork ? searchParams.get('u')! : `${backend}${pathname}${search}`
    return route.fulfill({ response: await route.fetch({ url }) })
  }
  // Allow pictures from the local network, as a phone's web view does. Chromium would ask first.
  await phone.page.context().grantPermissions(['local-network-access'])
  // Abort a request that could not be answered. If its page has been closed, the abort fails, which does not matter.
  await phone.page.route(`${origin}/**`, route => serve(route).catch(() => route.abort().catch(() => undefined)))
  await phone.page.addInitScript(`if (location.origin === '${origin}') {
    const send = fetch
    const tellNative = async text => {
      const answer = await send('${viaBridge}', { method: 'POST', body: text })
      Capacitor.fromNative(await answer.json())
    }
    window.Capacitor = {}
    window.WEBVIEW_SERVER_URL = '${origin}'
    window.androidBridge = { postMessage: text => void tellNative(text) }
    window.CapacitorHttpAndroidInterface = { isEnabled: () => true }
    window.CapacitorCookiesAndroidInterface = { isEnabled: () => false }
    ${shellScript}
    Capacitor.PluginHeaders = ${JSON.stringify(pluginHeaders.android)}
  }`)

  /**
   * Sends an event of the phone to all listeners that the app has added. It has no effect on listeners from before a
   * restart (`start`), since their page is gone.
   */
  async function tell(eventName: string, data: object = {}) {
    for (const listener of messages.filter(({ options }) => options.eventName === eventName)) {
      await phone.page.evaluate(`Capacitor.fromNative(${JSON.stringify({ ...listener, success: true, data })})`)
    }
  }

  return {
    phone,
    asked: () => messages.map(nameOf),
    /**
     * Starts or restarts the app. Empties the web view's storage first, as the phone's system may do: the app must not
     * need it.
     */
    async start() {
      await phone.page.evaluate('localStorage.clear(), sessionStorage.clear()')
      await phone.page.goto(origin)
    },
    tell,
    /** Moves the phone into this network, or into none. */
    async joinNetwork(type: 'wifi' | 'none') {
      connectionType = type
      await tell('networkStatusChange', { connected: !isOffline(), connectionType })
    },
  }
}
