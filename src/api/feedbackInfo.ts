import { post } from '@/util/request'

export const feedbackInfo = post<{ recordId: string; userName: string; phone: string; content: string }>(
  '/feedbackInfo/save')
export const feedbackInfoList = post<{ id: string }>('/feedbackInfo/list')
