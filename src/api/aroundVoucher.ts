import { get } from '@/util/request'
import type { Yuan } from './types'

/** A voucher sold by an `AroundProvider`, a shop or service near the park. */
export interface AroundVoucher {
  id: string
  name: string | null
  /** "0" a cash voucher (代金券), "1" a discount voucher (折扣券). */
  type: string | null
  /** The face value of the voucher. */
  denomination: Yuan
  price: Yuan
  des: string | null
  /** The first day on which the voucher can be used. */
  startDate: string | null
  /** The last day on which the voucher can be used. */
  endDate: string | null
  minAmount: Yuan
  /** How many vouchers each person may buy; 0 or null means no limit. */
  singleLimit: number | null
  totalQuantity: number | null
  remainingQuantity: number | null
  logoUrl: string | null
}

export const findById = get<{ modelId: string }, AroundVoucher | null>('/aroundVoucher/findById')
