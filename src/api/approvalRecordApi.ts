import { get, post } from '@/util/request'

export interface ApprovalRecord {
  content: string | null
  /** 0 passes, 1 refuses. */
  verifyType: number
  recordId: string
  recordName: string
  /** 4 for a requisition. */
  recordType: number
}

export const save = post<ApprovalRecord>('/approvalRecord/save')
export const findAllList = get<{ recordId: string }, ApprovalRecord[] | null>('/approvalRecord/findAllList')
