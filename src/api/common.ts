import { post } from '@/util/request'

export interface ParkingPlaceItem {
  sysParkingName: string | null
  sumCount: number | string | null
  /** Free spaces. */
  oddPlace: number | string | null
}

/** `resCode` "1" is success. */
export interface ParkingPlaces {
  resCode: string
  datas: ParkingPlaceItem[] | null
}

/** Car-park occupancy; the answer's `data` is `ParkingPlaces` as JSON text. */
export const getParkingPlace = post<{ custCode: string; sysParkingId: string }, string | null>(
  '/common/third/getParkingPlace',
  {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
  },
)
