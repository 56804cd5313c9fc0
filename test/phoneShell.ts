import { readdirSync, readFileSync } from 'node:fs'
import { vi } from 'vitest'
import about from '../package.json' with { type: 'json' }

type Options = Record<string, never>
/** What the native side answers, by "Plugin.method"; what is thrown arrives as the plugin's error. */
export type Natives = Record<string, (options: Options) => unknown>

export interface Message {
  callbackId: string
  pluginId: string
  methodName: string
  options: Options
}

/** Plugins and methods that really exist, read from the native sources. */
export const pluginHeaders = [
  '@capacitor/ios',
  ...Object.keys(about.dependencies).filter(name => name.includes('capacitor')),
]
  .flatMap(name =>
    readdirSync(`node_modules/${name}`, { recursive: true, encoding: 'utf8' })
      .filter(file => file.endsWith('.swift'))
      .map(file => readFileSync(`node_modules/${name}/${file}`, 'utf8')),
  )
  .map(source => ({
    name: /jsName(?:: String)? = "(\w+)"/.exec(source)?.[1],
    methods: [
      ...[...source.matchAll(/(?:\(name: "|#selector\()(\w+)/g)].map(([, name]) => ({ name, rtype: 'promise' })),
      { name: 'addListener' },
      { name: 'removeListener' },
    ],
  }))

/** What the shell runs in its web view before the app. */
export const shellScript = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
)

const bridge = { PluginHeaders: [...pluginHeaders, { name: 'Quit', methods: [{ name: 'quit', rtype: 'promise' }] }] }

/**
 * Puts the app into the phone shell: the shell's own script and the plugins' JavaScript run as on a phone, and only the
 * native side is played. `served` answers for the web view's own server. No plugin may be imported before the first
 * call. Ends with `vi.unstubAllGlobals`.
 */
export function enterShell(platform: 'android' | 'ios', natives: Natives = {}, served?: (url: string) => unknown) {
  const calls: [name: string, options: Options][] = []
  const listeners: Message[] = []
  const reply = (result: object) => (bridge as unknown as { fromNative: (result: object) => void }).fromNative(result)

  async function receive(message: Message) {
    const name = `${message.pluginId}.${message.methodName}`
    if (message.pluginId === 'Console') return
    if (message.methodName === 'addListener') return void listeners.push(message)
    calls.push([name, message.options])
    try {
      reply({ ...message, success: true, data: await natives[name]?.(message.options) })
    } catch (error) {
      reply({ ...message, success: false, error })
    }
  }

  const isAndroid = platform === 'android'
  const globals = {
    Capacitor: bridge,
    WEBVIEW_SERVER_URL: isAndroid ? 'https://localhost' : 'capacitor://localhost',
    androidBridge: isAndroid ? { postMessage: (text: string) => receive(JSON.parse(text)) } : undefined,
    CapacitorHttpAndroidInterface: { isEnabled: () => true },
    webkit: isAndroid ? undefined : { messageHandlers: { bridge: { postMessage: receive } } },
    CapacitorNativeConfig: { httpEnabled: true },
    fetch: async (url: string) => served?.(url) ?? Promise.reject(new TypeError('Failed to fetch')),
    // The script replaces these.
    XMLHttpRequest,
    CapacitorWebFetch: undefined,
    console: { ...console, time() {}, timeEnd() {} },
  }
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value)
  new Function(shellScript)()

  return {
    /** The options of each call of this method. */
    asked: (name: string) => calls.filter(([called]) => called === name).map(([, options]) => options),
    /** An event of the phone, once the app listens for it. */
    async tell(eventName: string, data: object) {
      const listening = () => listeners.filter(({ options }) => options.eventName === eventName)
      await vi.waitUntil(() => listening().length)
      for (const listener of listening()) reply({ ...listener, success: true, data })
    },
  }
}
