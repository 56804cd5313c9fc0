import { get, post } from '@/util/request'

export interface WasteProcessRecord {
  operateCompanyName: string | null
  operatorName: string | null
  /** The status that the order got by this step. */
  operateType: string | null
  note: string | null
  operateTime: string | null
}

/** The steps that an order has gone through, oldest first. */
export const findProcessList = get<{ recordId: string }, WasteProcessRecord[] | null>(
  '/bonded/bondedWasteProcess/findProcessList',
)
export const process = post<object>('/bonded/bondedWasteProcess/save')
