import gcoord from 'gcoord'
import { openOutside } from './app'
import { ask } from './asking'
import { attempt, DeviceError, doWithout } from './errors'
import { requestPermission } from './permissions'
import { addressOf, type Address, type Place, type Point } from './places'
import { playedPosition } from './played'
import { shell } from './shell'

export interface Position extends Point {
  /** Metres. */
  accuracy: number
  address?: Address
}

const options = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 5000 }

/** Rejects after 20 seconds: some browsers never answer if the user ignores their question for permission. */
const askBrowser = () =>
  new Promise<GeolocationPosition>((resolve, reject) => {
    if (!navigator.geolocation) return reject(new DeviceError('unavailable', 'no position service'))
    navigator.geolocation.getCurrentPosition(
      resolve,
      ({ code, message }) => reject(new DeviceError(code === 1 ? 'denied' : 'failed', message)),
      options,
    )
    setTimeout(() => reject(new DeviceError('failed', 'no position in time')), 20_000)
  })

async function askPhone() {
  const { Geolocation } = await import('@capacitor/geolocation')
  const allowed = await Geolocation.checkPermissions().catch(doWithout)
  // Do not ask for the exact position if only the approximate one is allowed: Android would ask the user each time.
  const enableHighAccuracy = allowed?.location === allowed?.coarseLocation
  return Geolocation.getCurrentPosition({ ...options, enableHighAccuracy })
}

/**
 * Returns the position in two coordinate systems: `measured` in WGS-84, as the device gives it, and `position` in
 * GCJ-02, like the park's data.
 */
async function measure(): Promise<{ measured: Point; position: Position }> {
  const { coords } = await (shell() ? askPhone() : askBrowser())
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { measured: coords, position: { latitude, longitude, accuracy: coords.accuracy } }
}

export const currentPosition = ({ withAddress = false } = {}) =>
  attempt(async (): Promise<Position> => {
    if ((await requestPermission('ACCESS_FINE_LOCATION')) !== 1) {
      throw new DeviceError('denied', 'no permission for the position')
    }
    const played = __FOR_LOCAL_BACKEND__ && !shell() && playedPosition()
    const { measured, position } = played ? { measured: played, position: played } : await measure()
    return withAddress ? { ...position, address: await addressOf(position, measured) } : position
  })

/**
 * Shows a place on the web page of a map service, which opens the service's app if that is installed. False if the
 * place has no position.
 */
export async function openMap({ latitude, longitude, name = '', address = '' }: Point & Partial<Place>) {
  if (!Number.isFinite(latitude + longitude)) return false
  const query = new URLSearchParams({
    position: `${longitude},${latitude}`,
    name: name || address,
    coordinate: 'gaode',
    callnative: '1',
  })
  return openOutside(`https://uri.amap.com/marker?${query}`)
}

/** Lets the user choose a place near a point; undefined if they cancel. */
export const choosePlace = (near: Point): Promise<Place | undefined> =>
  ask('place', { latitude: Number(near.latitude), longitude: Number(near.longitude) }).catch(doWithout)
