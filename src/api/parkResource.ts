import { get } from '@/util/request'
import type { Yuan } from './types'

/** A site that can be booked: one court, one pitch. */
export interface ParkResource {
  id: string
  name: string
}

export interface ParkSlot {
  beginTime: string
  endTime: string
  /** 1 bookable, 2 not bookable, 3 fully booked. */
  status: number | string
  /** Why it is not bookable. */
  note: string | null
}

export interface ParkSlotDay {
  /** The dates on offer. */
  weeks: { name: string; date: string }[] | null
  timePeriods: ParkSlot[] | null
  interval: number | string | null
  /** 1: the periods of an order must follow one another. */
  isJump: number | null
  unitPrice: Yuan
  /** Minutes before the start from which on the user can no longer cancel. */
  cancelLimit: number | null
  notice: string | null
}

export const parkResourceList = get<{ itemId: string }, ParkResource[] | null>('/parkResource/findOptionList')
export const findByIdAndDate = get<{ id: string; date: string }, ParkSlotDay | null>('/parkResource/findByIdAndDate')
