import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

export interface DecorationApplication {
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
  buildingId: string
  buildingName: string
  floorId: string
  floorName: string
  roomId: string
  roomName: string
}

export const addDecoration = post<DecorationApplication>('/decoration/add')
export const list = post<PageQuery & { enterpriseId: string }>('/decoration/list')
export const getInfo = get<{ id: string }>('/decoration/getInfo')
