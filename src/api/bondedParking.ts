import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Stored } from './types'

export interface CarReservation {
  accessItemCode: string
  accessItemName: string
  itemCode: string
  itemName: string
  companyId: string
  companyName: string
  name: string
  phone: string
  carNumber: string
  applicantTime: string
  storeCode: string
  storeName: string
  vehicleType: string
  /** The stored paths of the photos, joined by ",". */
  carImage?: string
  note: string
  /** How many photos the user has chosen for `carImage`, under the same name as in `FilingForm`. */
  uploadLength4: number
}

export interface VehicleReservation extends Stored<Required<Omit<CarReservation, 'uploadLength4'>>> {
  /** 0 waiting for approval, 1 approved, 2 refused. */
  checkStatus: string | number | null
  checker: string | null
  checkTime: string | null
  /** What the reviewer has written about the decision, such as the reason for a refusal. */
  result: string | null
  createTime: string | null
  /** When the vehicle arrived. */
  applicantDate: string | null
  leaveTime: string | null
}

interface MonthlyCardCounts {
  totalNum: number | null
  validNum: number | null
  invalidNum: number | null
}

export const saveReservationCar = post<CarReservation>('/bondedParking/saveReservationCar')
export const findPageListByKS = post<
  PageQuery & { companyId?: string; checkStatus: string },
  PageResult<VehicleReservation>
>('/bondedParking/findReservationCarPage')
export const getRegistered = get<void, { unauditedNum: number }>('/bondedParking/getRegistered', { isBackground: true })
export const getReservation = get<void, { unauditedNum: number }>('/bondedParking/getReservation', {
  isBackground: true,
})
export const getCardNum = get<void, MonthlyCardCounts | null>('/bondedParking/getCardNum')
