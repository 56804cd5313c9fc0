import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface ParkingPersonCard {
  id: string
  passItemName: string | null
  /** 10 for a vehicle that is registered for the long term (长期备案). The app requests no other cards. */
  cardType: number | string | null
  userName: string | null
  phone: string | null
  carNumber: string | null
}

export const getPersonCardList = post<
  PageQuery & { keyword: string; companyId?: string; cardType: number },
  PageResult<ParkingPersonCard>
>('/bonded/bondedParkingPersonCard/findPageList')
export const cancelPersonCard = get<{ modelId: string }>('/bonded/bondedParkingPersonCard/deleteById')
