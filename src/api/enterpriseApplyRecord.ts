import { get, post, type PageQuery } from '@/util/request'

export interface OvertimeApplication {
  areaId: string
  enterpriseId: string
  enterpriseName: string
  applyName: string
  phone: string
  timeType: number | string
  area: number | string
  note: string
  roomIds: string
  roomNames: string
  beginTime: string
  endTime: string
}

export const save = post<OvertimeApplication>('/enterpriseApplyRecord/save')
export const findPageList = post<
  PageQuery & {
    areaId: string
    enterpriseId: string
    applyStatus?: number
    reqSelf?: number
  }
>('/enterpriseApplyRecord/findPageList')
export const findById = get<{ modelId: string }>('/enterpriseApplyRecord/findById')
export const verify = post<{ id: string; applyStatus: number; replyInfo: string }>('/enterpriseApplyRecord/verify')
