import { App } from '@capacitor/app'
import { Device } from '@capacitor/device'
import { Preferences } from '@capacitor/preferences'
import { quitApp } from './app'
import { succeeds } from './errors'
import { pressBackKey } from './history'
import { heedSignals } from './shellFetch'
import { useNativeStorage } from './storage'
import { setSystemInfo, systemInfo } from './system'

async function fillStorage() {
  const { keys } = await Preferences.keys()
  const entries = await Promise.all(
    keys.map(async (key): Promise<[string, string]> => [key, (await Preferences.get({ key })).value ?? 'null']),
  )
  useNativeStorage(entries, {
    write: (key, value) => void succeeds(() => Preferences.set({ key, value })),
    drop: key => void succeeds(() => Preferences.remove({ key })),
  })
}

async function readDevice() {
  const [info, id] = await Promise.all([Device.getInfo(), Device.getId()])
  setSystemInfo({
    platform: info.platform,
    brand: info.manufacturer,
    model: info.model,
    system: `${info.platform === 'ios' ? 'iOS' : 'Android'} ${info.osVersion}`,
    // Of the pages, not of the shell: a resource package changes this one alone.
    version: __APP_VERSION__,
    language: navigator.language,
    pixelRatio: devicePixelRatio,
    apiLevel: info.androidSDKVersion ?? 0,
    deviceId: id.identifier.replaceAll('-', '') || systemInfo().deviceId,
  })
}

export async function startShell() {
  heedSignals()
  // The device id may have to be created and kept, hence in this order.
  await succeeds(fillStorage)
  await succeeds(readDevice)
  await succeeds(() => App.addListener('backButton', () => void pressBackKey(quitApp)))
}
