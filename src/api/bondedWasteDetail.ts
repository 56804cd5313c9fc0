import { post } from '@/util/request'

export interface WeighedWaste {
  recordId: string
  userCode: string
  userName: string
  userTelephone: string
  collectCompanyId: string
  collectCompanyName: string
  createUserName: string
  wasteDetail: { name: string; weight: string; price: string; url: string }[]
}

export const saveDetail = post<WeighedWaste>('/bonded/bondedWasteDetail/saveDetail')
export const findDetailList = post<{ recordId: string }>('/bonded/bondedWasteDetail/findDetailList')
export const collect = post<object>('/bonded/bondedWasteDetail/save')
