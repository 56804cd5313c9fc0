import { get } from '@/util/request'
import type { AroundVoucher } from './aroundVoucher'

/** One release of a voucher. */
export interface AroundVoucherProvider {
  id: string
  /** Still on sale; 0 is sold out. */
  releaseNum: number | null
  voucherDetail: AroundVoucher | null
}

export const getVouchersByProvider = get<{ providerCode: string }, AroundVoucherProvider[] | null>(
  '/aroundVoucherProvider/getVouchersByProvider',
)
