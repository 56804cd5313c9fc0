import { settings } from '../settings'
import { within } from './errors'
import { timeoutSignal } from './network'
import { shell } from './shell'

/** A position in GCJ-02, like all of the park's data. Only a point named `measured` is in WGS-84. */
export interface Point {
  latitude: number
  longitude: number
}

export interface Address {
  name: string
  province: string
  city: string
  district: string
  street: string
  streetNumber: string
}

export interface Place extends Point {
  name: string
  address: string
}

/**
 * A place as the service at `settings.placeService` describes it. `parts` holds its address in parts, such as the city.
 */
export interface KnownPlace extends Place {
  parts?: Partial<Omit<Address, 'name'>>
}

/** The places near a position, the nearest first. None if no place service is set, or if it does not answer. */
export async function placesNear({ latitude, longitude }: Point): Promise<KnownPlace[]> {
  if (!settings.placeService) return []
  const query = JSON.stringify({ latitude, longitude })
  try {
    const answer = await fetch(settings.placeService, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: query,
      signal: timeoutSignal(5000),
    })
    const { data } = (await answer.json()) as { data?: KnownPlace[] }
    return data ?? []
  } catch (error) {
    console.warn('place service', error)
    return []
  }
}

async function addressByService(point: Point): Promise<Partial<Address>> {
  const [nearest] = await placesNear(point)
  return { ...nearest?.parts, name: nearest?.name ?? '' }
}

async function addressByPhone({ latitude, longitude }: Point): Promise<Partial<Address>> {
  const { NativeGeocoder } = await import('@capgo/nativegeocoder')
  const { addresses } = await NativeGeocoder.reverseGeocode({ latitude, longitude, defaultLocale: 'zh-CN' })
  const { administrativeArea, locality, subLocality, thoroughfare, subThoroughfare, areasOfInterest } = addresses[0]
  return {
    // Skip the house number, which Android may put into this list: it is not a name.
    name: areasOfInterest.find(name => name !== subThoroughfare) ?? thoroughfare + subThoroughfare,
    province: administrativeArea,
    city: locality,
    district: subLocality,
    street: thoroughfare,
    streetNumber: subThoroughfare,
  }
}

/**
 * The address of a position that is given twice: as `point` in GCJ-02, like the park's data, and as `measured` in
 * WGS-84, which the phone's own service needs.
 */
export async function addressOf(point: Point, measured: Point): Promise<Address> {
  const isByPhone = shell() && !settings.placeService
  const known = isByPhone ? await within(5000, addressByPhone(measured), undefined) : await addressByService(point)
  return { name: '', province: '', city: '', district: '', street: '', streetNumber: '', ...known }
}
