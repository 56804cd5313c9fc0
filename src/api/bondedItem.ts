import { get } from '@/util/request'

/** One of the zone's parks. */
export interface BondedItem {
  itemCode: string
  itemName: string
}

export const getItemOptionList = get<void, BondedItem[] | null>('/bondedItem/getItemOptionList')
