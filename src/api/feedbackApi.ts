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
  /** The state of the complaint: 0 open, 1 and 2 handled. */
  resultHandling: number
}

export interface ComplaintRecord extends Complaint {
  id: string
  userName: string
  createTime: string
}

export const saveFeedBack = post<Complaint>('/feedback/saveFeedBack')
/** `resultHandling`: the states to list, joined by ","; empty lists all. */
export const getComplainRecords = post<
  PageQuery & { phone: string; resultHandling: string },
  ListResult<ComplaintRecord>
>('/feedback/getComplainRecords')
