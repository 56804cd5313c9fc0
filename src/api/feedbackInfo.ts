import { post } from '@/util/request'

/** What was said about a complaint after it was filed. */
export interface ComplaintMessage {
  id: string
  /** 1 by the user, everything else by the park. */
  type: number | string
  userName: string
  createTime: string
  content: string
}

export const feedbackInfo = post<{ recordId: string; userName: string; phone: string; content: string }>(
  '/feedbackInfo/save',
)
export const feedbackInfoList = post<{ id: string }, ComplaintMessage[] | null>('/feedbackInfo/list')
