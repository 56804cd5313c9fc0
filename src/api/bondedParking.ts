import { get, post, type PageQuery } from '@/util/request'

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
  /** Stored paths joined by ",". */
  carImage: string
}

export const saveReservationCar = post<CarReservation>('/bondedParking/saveReservationCar')
export const findPageListByKS = post<PageQuery & { areaId: string; companyId: string; checkStatus: string }>(
  '/bondedParking/findReservationCarPage',
)
export const getRegistered = get<void, { unauditedNum: number }>('/bondedParking/getRegistered')
export const getReservation = get<void, { unauditedNum: number }>('/bondedParking/getReservation')
export const getCardNum = get('/bondedParking/getCardNum')
