import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Stored } from './types'

interface AirOvertimeApplication {
  areaId: string
  enterpriseId: string
  enterpriseName: string
  applyName: string
  phone: string
  /** The ids of the rooms that need air conditioning after hours, joined by ",". */
  roomIds: string
  /** The names of the rooms, joined by ",". */
  roomNames: string
  /** The total area of the rooms in `roomIds`, in square metres. */
  area: string
  /** The first day, with the time at which the air conditioning is switched on each day. */
  beginTime: string
  /** The last day, with the time at which the air conditioning is switched off each day. */
  endTime: string
  /**
   * The days on which the air conditioning runs: 0 every day from `beginTime` to `endTime`, 1 only working days, 2 only
   * Saturdays.
   */
  timeType: number | string
  total: string
  note: string
}

interface Verdict {
  /** 0 审批中, 1 已通过, 2 已拒绝. */
  applyStatus: number
  replyInfo: string
}

export type AirOvertimeRecord = Stored<AirOvertimeApplication & Verdict & { applyDate: string }>

export const save = post<
  AirOvertimeApplication & { roomNum: 1; roomCount: 1; checkInCount: 0; checkInUserList: never[] }
>('/enterpriseApplyRecord/save')
export const findPageList = post<
  PageQuery & { areaId: string; enterpriseId: string; applyStatus?: number; reqSelf?: number },
  PageResult<AirOvertimeRecord>
>('/enterpriseApplyRecord/findPageList')
export const findById = get<{ modelId: string }, AirOvertimeRecord | null>('/enterpriseApplyRecord/findById')
export const verify = post<Verdict & { id: string }>('/enterpriseApplyRecord/verify')
