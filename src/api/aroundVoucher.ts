import { get } from '@/util/request'
import type { Yuan } from './types'

/** A voucher that a provider sells. */
export interface AroundVoucher {
  id: string
  name: string | null
  /** "0" cash, "1" discount. */
  type: string | null
  /** Face value. */
  denomination: Yuan
  price: Yuan
  des: string | null
  /** First and last day of use. */
  startDate: string | null
  endDate: string | null
  minAmount: Yuan
  /** For each person; 0 is no limit. */
  singleLimit: number | null
  totalQuantity: number | null
  remainingQuantity: number | null
  logoUrl: string | null
}

export const findById = get<{ modelId: string }, AroundVoucher | null>('/aroundVoucher/findById')
