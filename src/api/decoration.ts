import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, RoomPlace, Stored } from './types'

interface DecorationApplication extends RoomPlace {
  enterpriseId: string
  enterpriseName: string
  areaId: string
  areaName: string
  phone: string
  realName: string
  /** How many levels of the place were chosen: 1 the building, 2 also the floor, 3 also the room. */
  pickFlag: number
  startTime: string
  endTime: string
  companyName: string
  note: string
  attachmentsUrl: ImageRef
  fileLength: number
}

/** `remark` is what the park's staff have written about their decision. */
export type DecorationRecord = Stored<
  DecorationApplication & { statusName: string; workOrderName: string; remark: string }
>

export const addDecoration = post<DecorationApplication>('/decoration/add')
export const list = post<PageQuery & { enterpriseId: string }, PageResult<DecorationRecord>>('/decoration/list')
export const getInfo = get<{ id: string }, DecorationRecord | null>('/decoration/getInfo')
