import { post } from '@/util/request'
import type { MomentRecordRef } from './momentLike'

/** `recordType`: 1 a moment, 2 a comment, 3 an activity. An activity has no author, and so no `toUserId`. */
export interface ReportedRecord extends MomentRecordRef {
  /**
   * The id of a comment or reply that is reported on the page of a single comment, which lists all replies to it.
   * `recordId` is then the id of the moment.
   */
  commentId?: string
  toUserId?: string
  toUserName?: string | null
  toUserImg?: string | null
}

export const saveReport = post<ReportedRecord & { content: string }>('/momentReport/save')
