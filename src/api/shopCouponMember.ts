import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MallMemberCoupon } from './shopCoupon'

/** `useStatus` 1 usable, 2 used or expired. */
export const findPageList = post<PageQuery & { useStatus: number }, PageResult<MallMemberCoupon>>(
  '/shopCouponMember/findPageList',
)
export const receive = get<{ modelId: string }, MallMemberCoupon>('/shopCouponMember/receive')
export const exchange = get<{ cardCode: string }>('/shopCouponMember/exchange')
