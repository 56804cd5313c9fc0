import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef, RoomPlace } from './types'

export interface DecorationApplication extends RoomPlace {
  enterpriseId: string
  enterpriseName: string
  areaId: string
  areaName: string
  phone: string
  realName: string
  startTime: string
  endTime: string
  note: string
  attachmentsUrl: ImageRef
  fileLength?: number
  pickFlag: unknown
}

export const addDecoration = post<DecorationApplication>('/decoration/add')
export const list = post<PageQuery & { enterpriseId: string }>('/decoration/list')
export const getInfo = get<{ id: string }>('/decoration/getInfo')
