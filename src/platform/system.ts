import { playedPhone } from './played'
import { shell } from './shell'
import { storage } from './storage'

export type PlatformName = 'android' | 'ios' | 'web'

/** The backend's numbers for the platforms; a browser has none. */
export const platformNumbers: Partial<Record<string, number>> = { android: 1, ios: 2 }

export interface SystemInfo {
  platform: PlatformName
  brand: string
  model: string
  system: string
  /**
   * The version of the app's pages. The installed app may be older: an update by a resource package (`wgt`, see
   * `common/updates`) replaces only the pages.
   */
  version: string
  language: string
  pixelRatio: number
  /** Android's API level; 0 elsewhere. */
  apiLevel: number
  deviceId: string
}

type Device = Pick<SystemInfo, 'platform' | 'brand' | 'model' | 'system' | 'apiLevel'>

function browser(): Device {
  const { userAgent } = navigator
  const model = userAgent.match(/Edg|Firefox|Chrome|Safari/)?.[0] ?? 'Browser'
  const system = userAgent.match(/\(([^;)]+)/)?.[1] ?? ''
  return { platform: 'web', brand: 'Browser', model, system, apiLevel: 0 }
}

/** A random id, since browsers do not reveal an id of the device. It is stored, so that it stays the same. */
function ownDeviceId() {
  const kept = storage.get<string>('own-device-id')
  if (kept) return kept
  const bytes = [...crypto.getRandomValues(new Uint8Array(16))]
  const created = bytes.map(byte => byte.toString(16).padStart(2, '0')).join('')
  storage.set('own-device-id', created)
  return created
}

let known: SystemInfo | undefined

/** Called at the start of the phone shell with the data of the device, which only plugins know. */
export const setSystemInfo = (info: SystemInfo | undefined) => {
  known = info
}

export function systemInfo(): SystemInfo {
  if (known) return known
  known = {
    ...((__FOR_LOCAL_BACKEND__ && !shell() && playedPhone()) || browser()),
    version: __APP_VERSION__,
    language: navigator.language,
    pixelRatio: globalThis.devicePixelRatio ?? 1,
    deviceId: ownDeviceId(),
  }
  return known
}

/** For tests: makes the browser pretend to be a phone. With `web`, it is a browser again. */
export function playPlatform(platform: PlatformName) {
  storage.set('played-device', platform)
  known = undefined
}
