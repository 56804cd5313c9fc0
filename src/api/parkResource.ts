import { get } from '@/util/request'
import type { Yuan } from './types'

/** A part of a venue that users can book, such as a court or a pitch. */
export interface ParkResource {
  id: string
  name: string
}

export interface ParkSlot {
  beginTime: string
  endTime: string
  /** 1 bookable, 2 not bookable, 3 fully booked. */
  status: number | string
  /** Why the period cannot be booked. */
  note: string | null
}

export interface ParkSlotDay {
  /** The days that the user can choose from. */
  weeks: { name: string; date: string }[] | null
  timePeriods: ParkSlot[] | null
  interval: number | string | null
  /** Despite its name, 1 means that the periods of one booking must follow one another without a gap. */
  isJump: number | null
  unitPrice: Yuan
  /** A booking can be cancelled until this many minutes before it begins. */
  cancelLimit: number | null
  notice: string | null
}

export const parkResourceList = get<{ itemId: string }, ParkResource[] | null>('/parkResource/findOptionList')
export const findByIdAndDate = get<{ id: string; date: string }, ParkSlotDay | null>('/parkResource/findByIdAndDate')
