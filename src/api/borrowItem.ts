import { get } from '@/util/request'
import type { Yuan } from './types'

export interface BorrowItem {
  id: string
  name: string
  /** How many pieces of the item can be borrowed now. */
  quantity: number | null
  /** The deposit for one piece. */
  deposit: Yuan
  /** 1 需要归还, 0 无需归还. */
  type: number | null
}

export const optionList = get<void, BorrowItem[] | null>('/borrowItem/optionList')
