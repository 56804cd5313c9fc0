import { get, post } from '@/util/request'

export interface WasteProcessRecord {
  operateCompanyName: string | null
  operatorName: string | null
  /** The status that the operator gave to the waste order, a code as in `WasteApplication.status`. */
  operateType: string | null
  note: string | null
  operateTime: string | null
}

/** The history of a waste order: who gave it which status, oldest entry first. */
export const findProcessList = get<{ recordId: string }, WasteProcessRecord[] | null>(
  '/bonded/bondedWasteProcess/findProcessList',
)
export const process = post<object>('/bonded/bondedWasteProcess/save')
