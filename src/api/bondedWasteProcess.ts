import { get, post } from '@/util/request'

export interface WasteProcessRecord {
  operateCompanyName: string | null
  operatorName: string | null
  /** The status that the step has set. */
  operateType: string | null
  note: string | null
  operateTime: string | null
}

/** Oldest first. */
export const findProcessList = get<{ recordId: string }, WasteProcessRecord[] | null>(
  '/bonded/bondedWasteProcess/findProcessList',
)
export const process = post<object>('/bonded/bondedWasteProcess/save')
