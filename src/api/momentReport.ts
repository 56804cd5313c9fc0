import { post } from '@/util/request'
import type { MomentRecordRef } from './momentLike'

/**
 * What a user reports, and its author (`toUserId` and so on). `recordType`: 1 a moment, 2 a comment, 3 an activity,
 * which has no author.
 */
export interface ReportedRecord extends MomentRecordRef {
  /**
   * Only in reports from the page `special-moment/comment`: the id of the reported comment or reply. `recordId` is then
   * the id of its moment. In all other reports, `recordId` is the id of what is reported.
   */
  commentId?: string
  toUserId?: string
  toUserName?: string | null
  toUserImg?: string | null
}

export const saveReport = post<ReportedRecord & { content: string }>('/momentReport/save')
