import { get } from '@/util/request'

/** One of the parks (园区) into which the bonded zone is divided. */
export interface BondedItem {
  itemCode: string
  itemName: string
}

export const getItemOptionList = get<void, BondedItem[] | null>('/bondedItem/getItemOptionList')
