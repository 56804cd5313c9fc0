import { get, type PageQuery } from '@/util/request'
import type { ImageRef, Yuan } from './types'

export interface OfficeSpace {
  id: string
  spaceName: string
  description: string | null
  url: ImageRef | null
  areaId: string | null
  /** Of a day, or of a period with `bookType` 1. */
  price: Yuan
  phone: string | null
  address: string | null
  purpose: string | null
  isBook: number | boolean | null
  /** 0 by whole days, 1 by periods. */
  bookType: number
  /** When it is open. */
  beginTime: string | null
  endTime: string | null
  /** The status that a new booking starts with. */
  isCheck: number
}

export interface SpaceBookedDay {
  date: string
  /** The codes of its booked periods, one after the other: 0 上午, 1 下午, 2 晚上. */
  value: string
}

/** Whole days, or days with their periods. */
export type BookedList = (string | SpaceBookedDay)[]

export const findAppPageList = get<PageQuery, OfficeSpace[] | null>('/publicSpace/findAppList')
/** `dates` are taken: "2024-05-10", or "2024-05-10~2" for a period. */
export const findById = get<{ modelId: string }, { data: OfficeSpace | null; dates: string[] | null } | null>(
  '/publicSpace/findById',
)
