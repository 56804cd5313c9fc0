import { post } from '@/util/request'
import type { MomentRecordRef } from './momentLike'

/** `recordType` 1 moment, 2 comment, 3 activity, which has no author. */
export interface ReportedRecord extends MomentRecordRef {
  /** The reported comment of a thread; `recordId` then names its moment. */
  commentId?: string
  toUserId?: string
  toUserName?: string | null
  toUserImg?: string | null
}

export const saveReport = post<ReportedRecord & { content: string }>('/momentReport/save')
