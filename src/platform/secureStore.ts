import { succeeds } from './errors'
import { shell } from './shell'

const load = () => import('@aparajita/capacitor-secure-storage')

/** The phone's protected storage. A browser has none, so nothing is remembered there. */
export const secureStore = {
  get isThere() {
    return shell() !== undefined
  },
  async get(key: string): Promise<string | undefined> {
    if (!this.isThere) return undefined
    const value = await load()
      .then(({ SecureStorage }) => SecureStorage.get(key))
      .catch(() => null)
    return typeof value === 'string' ? value : undefined
  },
  async set(key: string, text: string) {
    if (!this.isThere) return
    await succeeds(async () => {
      const { KeychainAccess, SecureStorage } = await load()
      // With `ThisDeviceOnly`, a backup cannot bring the value to another iPhone.
      await SecureStorage.set(key, text, false, false, KeychainAccess.whenUnlockedThisDeviceOnly)
    })
  },
  async remove(key: string) {
    if (this.isThere) await succeeds(async () => (await load()).SecureStorage.remove(key))
  },
  async clear() {
    if (this.isThere) await succeeds(async () => (await load()).SecureStorage.clear())
  },
}
