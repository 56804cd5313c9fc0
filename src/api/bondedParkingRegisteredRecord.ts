import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Stored } from './types'

/** The photos that belong to a vehicle's registration. Each field holds stored paths joined by ",". */
interface FilingPhotos {
  idCardImage: string
  /** The vehicle licence (行驶证). */
  drivingLicenseImage: string
  /** The driving licence of the driver (驾驶证). */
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
  /**
   * The six fields from here to `phone` tell who registers the vehicle: the user, their company, and the part of the
   * bonded zone (园区) to which they belong.
   */
  itemCode: string
  itemName: string
  companyId: string
  companyName: string
  name: string
  phone: string
}

/**
 * A registration as the form sends it. `uploadLength1` to `uploadLength4` are the numbers of photos chosen for the four
 * fields of `FilingPhotos`, in their order.
 */
export type FilingForm = FilingFields & Record<`uploadLength${1 | 2 | 3 | 4}`, number>

export interface VehicleFiling extends Stored<FilingFields> {
  /** 0 waiting; 1 passed and 2 failed the first review; 3 passed and 4 failed the second review. */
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
/**
 * Saves the result of the first review. `status`: 1 passes the registrations; 2 refuses them, with the reason in
 * `verifyNote`.
 */
export const check = post<{ status: number; verifyNote?: string; ids: string[] }>(
  '/bonded/bondedParkingRegisteredRecord/check',
)
export const audit = get<object>('/bonded/bondedParkingRegisteredRecord/audit')
