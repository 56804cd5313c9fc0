import { get, type PageQuery } from '@/util/request'
import type { ImageRef, Yuan } from './types'

export interface OfficeSpace {
  id: string
  spaceName: string
  description: string | null
  url: ImageRef | null
  areaId: string | null
  /** The price of a day; with `bookType` 1, of a morning, an afternoon or an evening. */
  price: Yuan
  phone: string | null
  address: string | null
  purpose: string | null
  isBook: number | boolean | null
  /** 0: users book whole days, 1: single mornings, afternoons or evenings. */
  bookType: number
  /** The first day on which the space is open. */
  beginTime: string | null
  /** The last day on which the space is open. */
  endTime: string | null
  /** The `status` that a new booking of this space starts with: 0 待审核, 1 已预定. */
  isCheck: number
}

export interface SpaceBookedDay {
  date: string
  /** The booked periods of this day, one digit each: 0 上午, 1 下午, 2 晚上. "02" means 上午 and 晚上. */
  value: string
}

/** The booked days of a space: dates if it is booked by whole days, otherwise days with their periods. */
export type BookedList = (string | SpaceBookedDay)[]

export const findAppPageList = get<PageQuery, OfficeSpace[] | null>('/publicSpace/findAppList')
/** `dates` are already booked: "2024-05-10" is a whole day, "2024-05-10~2" only its evening (晚上). */
export const findById = get<{ modelId: string }, { data: OfficeSpace | null; dates: string[] | null } | null>(
  '/publicSpace/findById',
)
