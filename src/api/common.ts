import { post } from '@/util/request'

/** Car-park occupancy; the answer's `data` is the parking system's own JSON text. */
export const getParkingPlace = post<{ custCode: string; sysParkingId: string }, string>(
  '/common/third/getParkingPlace',
  {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
  },
)
