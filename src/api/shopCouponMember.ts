/*
 * Lists the coupons that a user holds and adds to them, by taking one or by exchanging a card
 * code.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MallMemberCoupon } from './shopCoupon'

/** `useStatus`: 1 lists usable coupons, 2 used and expired ones. */
export const findPageList = post<PageQuery & { useStatus: number }, PageResult<MallMemberCoupon>>(
  '/shopCouponMember/findPageList',
)
/**
 * Answers with the user's own copy, whose `id` is needed to pay for a coupon that is sold.
 */
export const receive = get<{ modelId: string }, MallMemberCoupon>('/shopCouponMember/receive')
export const exchange = get<{ cardCode: string }>('/shopCouponMember/exchange')
