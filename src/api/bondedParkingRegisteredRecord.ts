import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Stored } from './types'

/** Each holds stored paths joined by ",". */
interface FilingPhotos {
  idCardImage: string
  /** The licence of the vehicle. */
  drivingLicenseImage: string
  /** The licence of the driver. */
  driverLicenseImage: string
  carImage: string
}

interface FilingFields extends FilingPhotos {
  passItemCode: string
  passItemName: string
  ownerName: string
  ownerPhone: string
  idCard: string
  carNumber: string
  vehicleType: string
  beginTime: string
  endTime: string
  note: string
  /** The filer's own park, company, name and phone. */
  itemCode: string
  itemName: string
  companyId: string
  companyName: string
  name: string
  phone: string
}

/** With the number of photos chosen in each group. */
export type FilingForm = FilingFields & Record<`uploadLength${1 | 2 | 3 | 4}`, number>

export interface VehicleFiling extends Stored<FilingFields> {
  /** 0 waits; 1 and 2 passed and failed the initial review, 3 and 4 the later one. */
  status: number | string | null
  createTime: string | null
  verifyUserName: string | null
  verifyTime: string | null
  reason: string | null
}

export const save = post<FilingForm>('/bonded/bondedParkingRegisteredRecord/save')
export const findPageList = post<PageQuery, PageResult<VehicleFiling>>(
  '/bonded/bondedParkingRegisteredRecord/findPageList',
)
export const findAppPageListByVerify = post<
  PageQuery & {
    status: number | string
    noEqStatus: number | string
    keyword: string
  },
  PageResult<VehicleFiling>
>('/bonded/bondedParkingRegisteredRecord/findAppPageListByVerify')
export const findById = get<{ modelId: string }, VehicleFiling | null>('/bonded/bondedParkingRegisteredRecord/findById')
/** `status` 1 passes, 2 refuses with the reason as `verifyNote`. */
export const check = post<{ status: number; verifyNote?: string; ids: string[] }>(
  '/bonded/bondedParkingRegisteredRecord/check',
)
export const audit = get<object>('/bonded/bondedParkingRegisteredRecord/audit')
