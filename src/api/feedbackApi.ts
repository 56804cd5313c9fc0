import { post, type ListResult, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

interface Complaint {
  title: string
  phone: string
  feedbackInfo: string
  fileLength: number
  feedbackUrls: ImageRef | null
  areaId: string
  areaName: string
  tenantId: string
  tenantName: string
  enterpriseId: string
  enterpriseName: string
  dicId: number
  /** 0 if the complaint is not handled yet. 1 and 2 both mean that it is handled, and the app shows them alike. */
  resultHandling: number
}

export interface ComplaintRecord extends Complaint {
  id: string
  userName: string
  createTime: string
}

export const saveFeedBack = post<Complaint>('/feedback/saveFeedBack')
/**
 * Lists the user's complaints whose `resultHandling` is one of the given values, which are joined by ",". An empty text
 * lists all of them.
 */
export const getComplainRecords = post<
  PageQuery & { phone: string; resultHandling: string },
  ListResult<ComplaintRecord>
>('/feedback/getComplainRecords')
