import { get } from '@/util/request'
import type { AroundVoucher } from './aroundVoucher'

/** A release: a number of vouchers of one kind that a provider has put on sale. */
export interface AroundVoucherProvider {
  id: string
  /** How many vouchers are left to buy; 0 or `null` means sold out. */
  releaseNum: number | null
  voucherDetail: AroundVoucher | null
}

export const getVouchersByProvider = get<{ providerCode: string }, AroundVoucherProvider[] | null>(
  '/aroundVoucherProvider/getVouchersByProvider',
)
