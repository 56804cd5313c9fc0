import { get } from '@/util/request'

/** One of the parks in the bonded zone. */
export interface BondedItem {
  itemCode: string
  itemName: string
}

export const getItemOptionList = get<void, BondedItem[] | null>('/bondedItem/getItemOptionList')
