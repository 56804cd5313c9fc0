/*
 * Starts the app on a simulated iPhone whose open and protected storage are two maps, then checks
 * where the token and the door code are and what `storage` returns for them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { enterShell } from '../../test/phoneShell'
import { storage } from '@/platform'
import { ACCESS_TOKEN, PASS_QRCODE } from './cache'

afterEach(() => vi.unstubAllGlobals())

/**
 * Values are JSON text, as stored: `storage.get` turns "t1" with its quotes into plain t1.
 */
const secrets = { [ACCESS_TOKEN]: '"t1"', [PASS_QRCODE]: '"door"' }

// Columns: open storage before, protected storage before, protected storage afterwards. Empty open
// storage marks a new installation; in the second case the single `AREA_ID` is enough to keep the
// secrets.
test.each([
  ['move out of what an iPhone copies into its backups', secrets, {}, secrets],
  ['stay in the protected storage', { AREA_ID: '"1"' }, secrets, secrets],
  ['are deleted when the app was installed anew: protected storage outlives an app', {}, secrets, {}],
])('session and door code %s', async (_, preferences, protectedBefore, expected) => {
  const open = new Map(Object.entries(preferences))
  const safe = new Map(Object.entries(protectedBefore))
  // Removes the plugin's prefix, so that both maps use the same keys.
  const keyOf = ({ prefixedKey }: Record<string, string>) => prefixedKey.replace('capacitor-storage_', '')
  enterShell('ios', {
    'Device.getInfo': () => ({ platform: 'ios' }),
    'Device.getId': () => ({ identifier: 'a' }),
    'Preferences.keys': () => ({ keys: [...open.keys()] }),
    'Preferences.get': ({ key }) => ({ value: open.get(key) }),
    'Preferences.remove': ({ key }) => void open.delete(key),
    'SecureStorage.internalGetItem': item => ({ data: JSON.stringify(safe.get(keyOf(item)) ?? null) }),
    'SecureStorage.internalSetItem': item => void safe.set(keyOf(item), JSON.parse(item.data)),
    'SecureStorage.internalClearItemsWithPrefix': () => safe.clear(),
  })
  await (await import('@/platform/shellStart')).startShell()
  expect(Object.fromEntries(safe)).toEqual(expected)
  // Holds in every case: no secret may remain in the open storage.
  expect([...open.keys()].filter(key => key in secrets)).toEqual([])
  expect(storage.keys().filter(key => key in secrets)).toEqual(Object.keys(expected))
  expect(storage.get(ACCESS_TOKEN)).toBe(ACCESS_TOKEN in expected ? 't1' : undefined)
})
