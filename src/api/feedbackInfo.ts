import { post } from '@/util/request'

/** A message about a complaint, from the user who made the complaint or from the park. */
export interface ComplaintMessage {
  id: string
  /** 1 if the user has written the message; any other value means the park. */
  type: number | string
  userName: string
  createTime: string
  content: string
}

export const feedbackInfo = post<{ recordId: string; userName: string; phone: string; content: string }>(
  '/feedbackInfo/save',
)
export const feedbackInfoList = post<{ id: string }, ComplaintMessage[] | null>('/feedbackInfo/list')
