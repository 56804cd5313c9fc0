import { get, post } from '@/util/request'

export interface ApprovalRecord {
  content: string | null
  /** 0 approved, 1 refused. */
  verifyType: number
  recordId: string
  recordName: string
  /** What kind of record was decided on. The app sends only 4, for an order for goods (`RequestOrder`). */
  recordType: number
}

export const save = post<ApprovalRecord>('/approvalRecord/save')
export const findAllList = get<{ recordId: string }, ApprovalRecord[] | null>('/approvalRecord/findAllList')
