import { readdirSync, readFileSync } from 'node:fs'
import { expect, vi } from 'vitest'
import about from '../package.json' with { type: 'json' }

type Platform = 'android' | 'ios'
type Options = Record<string, never>
/**
 * The functions that play the phone's native side, by "Plugin.method". The app gets what a function returns as the
 * plugin's answer, and what it throws as the plugin's error.
 */
export type Natives = Record<string, (options: Options) => unknown>

export interface Message {
  callbackId: string
  pluginId: string
  methodName: string
  options: Options
}

export const nameOf = ({ pluginId, methodName }: Message) => `${pluginId}.${methodName}`

const plugins = Object.keys(about.dependencies).filter(name => /capacitor|capgo/.test(name))
const nativeFolders = [
  ...['@capacitor/android', '@capacitor/ios', ...plugins].map(name => `node_modules/${name}`),
  'scripts/phone/native',
]
const nativeSources = (ending: RegExp) =>
  nativeFolders.flatMap(folder =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(file => ending.test(file))
      .map(file => readFileSync(`${folder}/${file}`, 'utf8')),
  )

const method = (name: string, answer = 'promise') => ({
  name,
  rtype: answer.toLowerCase() === 'none' ? undefined : answer.toLowerCase(),
})
const ofEveryPlugin = [
  method('addListener', 'none'),
  method('removeListener', 'none'),
  method('removeAllListeners'),
  method('checkPermissions'),
  method('requestPermissions'),
]

/** The plugins and their methods, read from the native sources. A call of any other method fails, as on a phone. */
export const pluginHeaders = {
  android: nativeSources(/src.main.*\.(java|kt)$/).map(source => ({
    // A plugin that declares no name has the name of its class.
    name: /^@CapacitorPlugin(?:\(\s*name = "|\b[^]*?^public class )(\w+)/m.exec(source)?.[1],
    methods: [
      ...ofEveryPlugin,
      ...[...source.matchAll(/@PluginMethod\b(?:\(returnType = \w+\.RETURN_(\w+)\))?[^{]*?(?:void|fun) (\w+)/g)].map(
        ([, answer, name]) => method(name!, answer),
      ),
    ],
  })),
  ios: nativeSources(/\.swift$/).map(source => ({
    name: /jsName(?:: String)? = "(\w+)"/.exec(source)?.[1],
    methods: [
      ...ofEveryPlugin,
      ...[...source.matchAll(/(?:\(name: "|#selector\()(\w+)(?:.*CAPPluginReturn(\w+))?/g)].map(([, name, answer]) =>
        method(name!, answer),
      ),
    ],
  })),
}

const isThere = (platform: Platform, { pluginId, methodName }: Message) =>
  pluginHeaders[platform].some(({ name, methods }) => name === pluginId && methods.some(is => is.name === methodName))

/**
 * Plays a download by the plugin `FileTransfer` on Android 10. The plugin needs access to the storage there, and fails
 * if `scripts/phone/android.mjs` does not declare the permissions for it.
 */
export function transferOnAndroid10() {
  const folder = 'node_modules/@capacitor/file-transfer/android/src/main/java/com/capacitorjs/plugins/filetransfer'
  const wanted = readFileSync(`${folder}/FileTransferPlugin.kt`, 'utf8').matchAll(/Manifest\.permission\.(\w+)/g)
  const project = readFileSync('scripts/phone/android.mjs', 'utf8')
  const missing = [...wanted].map(([, name]) => name!).filter(name => !project.includes(`'${name}'`))
  if (missing.length) throw { message: `Missing the following permissions in AndroidManifest.xml:\n${missing.join()}` }
}

/** The script that the shell runs in its web view before the app. */
export const shellScript = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
)

// List the methods of both Android and iOS: a plugin looks up its list only once, when it is imported, but tests switch
// between the platforms. `receive` refuses the methods that the current platform lacks.
const bridge = {
  PluginHeaders: pluginHeaders.ios.map(({ name, methods }) => ({
    name,
    methods: [...methods, ...(pluginHeaders.android.find(plugin => plugin.name === name)?.methods ?? [])],
  })),
}

/**
 * Lets the app run as in the phone shell, until `vi.unstubAllGlobals`. `natives` plays the phone's native side, and
 * `served` answers requests to the web view's own server. Import plugins only after this call: they keep the
 * `Capacitor` object that they find when they are imported.
 */
export function enterShell(platform: Platform, natives: Natives = {}, served?: (url: string) => unknown) {
  const calls: [name: string, options: Options][] = []
  const listeners: Message[] = []
  const reply = (result: object) => (bridge as unknown as { fromNative: (result: object) => void }).fromNative(result)

  let isAsking = false
  /** Android cancels a question for permission that comes while another one is open: nothing is decided by it. */
  async function askForPermission(message: Message) {
    if (isAsking && platform === 'android') return { camera: 'prompt', location: 'prompt', coarseLocation: 'prompt' }
    isAsking = true
    try {
      return await natives[nameOf(message)]?.(message.options)
    } finally {
      isAsking = false
    }
  }

  async function receive(message: Message) {
    const name = nameOf(message)
    if (message.pluginId === 'Console') return
    if (message.methodName === 'addListener') return void listeners.push(message)
    try {
      if (!isThere(platform, message)) throw { code: 'UNIMPLEMENTED', message: `${name} is not implemented` }
      calls.push([name, message.options])
      const answer =
        message.methodName === 'requestPermissions' ? askForPermission(message) : natives[name]?.(message.options)
      reply({ ...message, success: true, data: await answer })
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
    // The shell's script overwrites these three globals. Stub them first, so that `vi.unstubAllGlobals` restores the
    // originals.
    XMLHttpRequest,
    CapacitorWebFetch: undefined,
    console: { ...console, time() {}, timeEnd() {} },
  }
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value)
  new Function(shellScript)()

  return {
    /** The options of each call of this method, which is given as "Plugin.method". */
    asked: (name: string) => calls.filter(([called]) => called === name).map(([, options]) => options),
    /** Waits until the app listens for this event of the phone, then sends it. */
    async tell(eventName: string, data: object) {
      const listening = () => listeners.filter(({ options }) => options.eventName === eventName)
      await expect.poll(listening).not.toEqual([])
      for (const listener of listening()) reply({ ...listener, success: true, data })
    },
  }
}
