import { get } from '@/util/request'

export const getItemOptionList = get<void, { itemCode: string; itemName: string }[]>('/bondedItem/getItemOptionList')
