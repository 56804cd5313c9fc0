import { get } from '@/util/request'
import type { ImageRef } from './types'

/** An estate of talent housing, and when its flats can be viewed. */
export interface TalentArea {
  id: string
  areaName: string
  cover: ImageRef | null
  /** The first and the last day open for viewings. */
  beginTime: string | null
  endTime: string | null
  /** Bookings that one day takes. */
  maxPeople: number | string | null
  /** A text in which the holidays occur. */
  dayStr: string | null
  note: string | null
  /** Despite its name: when set, nothing of the estate is shown. */
  isOpen: number | string | boolean | null
}

export const areaOptionList = get<void, TalentArea[] | null>('/talentArea/optionList')
