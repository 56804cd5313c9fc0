/*
 * Supplies the device data that a browser can give, with empty text for brand, model and versions.
 */
import { storage } from '@/platform'

/**
 * The first call stores a random id of 32 hex digits; later calls reuse it.
 */
function deviceId() {
  const id = storage.get<string>('device-id') ?? crypto.randomUUID().replaceAll('-', '')
  storage.set('device-id', id)
  return id
}

export const systemInfo = () => ({
  brand: '', model: '', pixelRatio: devicePixelRatio, language: navigator.language, system: '', version: '',
  platform: 'web', apiLevel: 0, deviceId: deviceId(),
})
export const networkType = async () => (navigator.onLine ? 'unknown' : 'none')
export const appVersion = () => __APP_VERSION__

/**
 * Keeps nothing: `get` gives undefined even after `set`.
 */
export const secureStore = {
  isThere: false as boolean,
  get: async (_key: string): Promise<string | undefined> => undefined,
  set: async (_key: string, _text: string) => undefined,
  remove: async (_key: string) => undefined,
}
