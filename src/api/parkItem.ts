import { get } from '@/util/request'

/** What can be done at a venue, such as badminton or camping. */
export interface ParkItem {
  id: string
  name: string
}

export const findOptionList = get<{ parkId: string }, ParkItem[] | null>('/parkItem/findOptionList')
