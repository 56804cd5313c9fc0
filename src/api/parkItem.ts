import { get } from '@/util/request'

/** A sport or other activity that a venue offers, such as badminton or camping. */
export interface ParkItem {
  id: string
  name: string
}

export const findOptionList = get<{ parkId: string }, ParkItem[] | null>('/parkItem/findOptionList')
