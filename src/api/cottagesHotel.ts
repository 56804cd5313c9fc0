import { get } from '@/util/request'
import type { Stored } from './types'

export type CottagesHotel = Stored<{ name: string; contactsPhone: string }>

export const optionList = get<object, CottagesHotel[] | null>('/cottagesHotel/optionList')
