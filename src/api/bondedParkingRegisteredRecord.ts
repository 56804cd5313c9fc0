import { get, post, type PageQuery } from '@/util/request'

export interface VehicleFiling {
  passItemCode: string
  passItemName: string
  carNumber: string
  ownerName: string
  ownerPhone: string
  vehicleType: string
  idCardImage: string
  drivingLicenseImage: string
  driverLicenseImage: string
  carImage: string
  note: string
  beginTime: string
  endTime: string
}

export const save = post<VehicleFiling>('/bonded/bondedParkingRegisteredRecord/save')
export const findPageList = post<PageQuery & { areaId: string; applyEnterpriseId: string; reqSelf?: number }>(
  '/bonded/bondedParkingRegisteredRecord/findPageList',
)
export const findAppPageListByVerify = post<
  PageQuery & {
    status: number | string
    noEqStatus: number | string
    keyword: string
  }
>('/bonded/bondedParkingRegisteredRecord/findAppPageListByVerify')
export const findById = get<{ modelId: string }>('/bonded/bondedParkingRegisteredRecord/findById')
/** `status` 1 passes, 2 refuses with the reason as `verifyNote`. */
export const check = post<{ status: number; verifyNote?: string; ids: string[] }>(
  '/bonded/bondedParkingRegisteredRecord/check',
)
export const audit = get<object>('/bonded/bondedParkingRegisteredRecord/audit')
