import { App } from '@capacitor/app'
import { Device } from '@capacitor/device'
import { Preferences } from '@capacitor/preferences'
import { quitApp } from './app'
import { returnToLeftPage } from './away'
import { succeeds } from './errors'
import { pressBackKey } from './history'
import { secureStore } from './secureStore'
import { shell } from './shell'
import { heedSignals } from './shellFetch'
import { useNativeStorage } from './storage'
import { setSystemInfo, systemInfo } from './system'

/** The session and the door code. On iOS they go into the protected storage, since backups hold all other storage. */
const secretKeys = ['Access-Token', 'cache-pass-qrcode']

async function readSecrets(stored: Map<string, string>) {
  // Delete the secrets of an earlier installation, which iOS keeps when an app is deleted: the phone may have another
  // user now. An empty storage means that the app is newly installed.
  if (!stored.size) await secureStore.clear()
  for (const key of secretKeys) {
    const unprotected = stored.get(key)
    if (unprotected !== undefined) await secureStore.set(key, unprotected)
    const secret = await secureStore.get(key)
    if (secret === undefined) continue
    stored.set(key, secret)
    if (unprotected !== undefined) await Preferences.remove({ key })
  }
}

async function fillStorage() {
  const { keys } = await Preferences.keys()
  const stored = new Map(
    await Promise.all(
      keys.map(async (key): Promise<[string, string]> => [key, (await Preferences.get({ key })).value ?? 'null']),
    ),
  )
  const hasBackups = shell()?.getPlatform() === 'ios'
  if (hasBackups) await readSecrets(stored)
  const isSecret = (key: string) => hasBackups && secretKeys.includes(key)
  useNativeStorage(stored, {
    write: (key, value) =>
      void (isSecret(key) ? secureStore.set(key, value) : succeeds(() => Preferences.set({ key, value }))),
    drop: key => void (isSecret(key) ? secureStore.remove(key) : succeeds(() => Preferences.remove({ key }))),
  })
}

async function readDevice() {
  const [info, id] = await Promise.all([Device.getInfo(), Device.getId()])
  setSystemInfo({
    platform: info.platform,
    brand: info.manufacturer,
    model: info.model,
    system: `${info.platform === 'ios' ? 'iOS' : 'Android'} ${info.osVersion}`,
    // The version of the app's pages, not of the installed app: a resource package (`wgt`, see `common/updates`)
    // replaces only the pages.
    version: __APP_VERSION__,
    language: navigator.language,
    pixelRatio: devicePixelRatio,
    apiLevel: info.androidSDKVersion ?? 0,
    deviceId: id.identifier.replaceAll('-', '') || systemInfo().deviceId,
  })
}

export async function startShell() {
  heedSignals()
  // The storage comes first: `readDevice` may have to create a device id and store it.
  await succeeds(fillStorage)
  returnToLeftPage()
  await succeeds(readDevice)
  await succeeds(() => App.addListener('backButton', () => void pressBackKey(quitApp)))
}
