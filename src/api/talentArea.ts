import { get } from '@/util/request'
import type { ImageRef } from './types'

/** An estate of talent housing, and when its flats can be viewed. */
export interface TalentArea {
  id: string
  areaName: string
  cover: ImageRef | null
  /** The first day for which a viewing can be booked. */
  beginTime: string | null
  /** The last day for which a viewing can be booked. */
  endTime: string | null
  /** How many viewings can be booked for one day. */
  maxPeople: number | string | null
  /** The holidays, on which there are no viewings: a text that contains their dates. */
  dayStr: string | null
  note: string | null
  /**
   * Despite its name, 0, false or an empty value means that users can book viewings. Any other value closes the estate
   * for viewings.
   */
  isOpen: number | string | boolean | null
}

export const areaOptionList = get<void, TalentArea[] | null>('/talentArea/optionList')
