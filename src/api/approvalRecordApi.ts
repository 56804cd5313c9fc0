import { get, post } from '@/util/request'

export interface ApprovalRecord {
  content: string
  /** 0 passes, 1 refuses. */
  verifyType: number
  recordId: string
  recordName: string
  recordType: number
}

export const save = post<ApprovalRecord>('/approvalRecord/save')
export const findAllList = get<{ recordId: string }, ApprovalRecord[]>('/approvalRecord/findAllList')
