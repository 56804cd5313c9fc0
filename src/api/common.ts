import { post } from '@/util/request'

export interface ParkingPlaceItem {
  sysParkingName: string | null
  sumCount: number | string | null
  /** How many parking spaces are free. */
  oddPlace: number | string | null
}

/** The parking provider's answer about the car parks. Any `resCode` other than "1" reports a failure. */
export interface ParkingPlaces {
  resCode: string
  datas: ParkingPlaceItem[] | null
}

/** How full the car parks are. The answer's `data` is a `ParkingPlaces` as JSON text. */
export const getParkingPlace = post<{ custCode: string; sysParkingId: string }, string | null>(
  '/common/third/getParkingPlace',
  {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
  },
)
