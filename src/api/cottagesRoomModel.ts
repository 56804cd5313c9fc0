import { get } from '@/util/request'
import type { Stored } from './types'

export type CottagesRoomModel = Stored<{ name: string }>

export const optionList = get<{ hotelId: string }, CottagesRoomModel[] | null>('/cottagesRoomModel/optionList')
