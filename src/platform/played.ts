import type { PermissionAnswer, PermissionName } from './permissions'
import type { Point } from './places'
import { storage } from './storage'

/**
 * With the local backend, a browser can play a phone: the office page or a test sets its system, position and
 * permissions. An address such as `?device=android` can set the system or the position, too. No build for a park may
 * hold this code.
 */
let address: URLSearchParams | undefined

function setting(name: 'device' | 'position'): string {
  address ??= new URLSearchParams(globalThis.location?.search)
  const given = address.get(name)
  if (given !== null) storage.set(`played-${name}`, given)
  address.delete(name)
  return storage.get<string>(`played-${name}`) ?? ''
}

const phones = {
  android: { platform: 'android', brand: 'Google', model: 'Pixel 8', system: 'Android 14', apiLevel: 34 },
  ios: { platform: 'ios', brand: 'Apple', model: 'iPhone 15', system: 'iOS 17.5', apiLevel: 0 },
} as const

export function playedPhone() {
  const name = setting('device')
  return name === 'android' || name === 'ios' ? phones[name] : undefined
}

/** Sets the position (in GCJ-02) that the browser reports from now on; undefined brings the real one back. */
export function setTestPosition(point: Point | undefined) {
  storage.set('played-position', point ? `${point.latitude},${point.longitude}` : '')
}

export function playedPosition() {
  const [latitude = NaN, longitude = NaN] = setting('position').split(',').map(Number)
  return Number.isFinite(latitude + longitude) ? { latitude, longitude, accuracy: 10 } : undefined
}

type Answers = Partial<Record<PermissionName, PermissionAnswer>>
const answers = () => storage.get<Answers>('played-permissions') ?? {}

/**
 * Sets the answer that the browser gives from now on when the app asks for this permission. Permissions without such an
 * answer count as granted.
 */
export function setTestPermission(name: PermissionName, answer: PermissionAnswer) {
  storage.set('played-permissions', { ...answers(), [name]: answer })
}

export const playedPermission = (name: PermissionName) => answers()[name] ?? 1
