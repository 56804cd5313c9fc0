import { get, post, type PageQuery } from '@/util/request'

export const getPersonCardList = post<PageQuery & { keyword: string; companyId: string; cardType: number }>(
  '/bonded/bondedParkingPersonCard/findPageList',
)
export const cancelPersonCard = get<{ modelId: string }>('/bonded/bondedParkingPersonCard/deleteById')
