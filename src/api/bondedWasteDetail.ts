import { post } from '@/util/request'
import type { WasteHandler } from './bondedWasteRecords'

export interface WeighedWaste extends WasteHandler {
  recordId: string
  wasteDetail: { name: string; weight: string; price: string; url: string }[]
}

export const saveDetail = post<WeighedWaste>('/bonded/bondedWasteDetail/saveDetail')
export const findDetailList = post<{ recordId: string }>('/bonded/bondedWasteDetail/findDetailList')
export const collect = post<object>('/bonded/bondedWasteDetail/save')
