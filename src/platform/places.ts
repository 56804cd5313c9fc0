import { settings } from '../settings'
import { timeoutSignal } from './network'

/** Positions are in GCJ-02, like all of the park's data. */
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

/** What the place service tells of a place. */
export interface KnownPlace extends Place {
  parts?: Partial<Omit<Address, 'name'>>
}

/** Known places, the nearest first; none when the service does not answer. */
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

export async function addressOf(point: Point): Promise<Address> {
  const [nearest] = await placesNear(point)
  return {
    province: '',
    city: '',
    district: '',
    street: '',
    streetNumber: '',
    ...nearest?.parts,
    name: nearest?.name ?? '',
  }
}
