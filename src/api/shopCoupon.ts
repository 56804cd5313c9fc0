import { get, post, type PageQuery } from '@/util/request'
import type { GoodsLine, OrderContent, OrderItem } from './shopOrder'
import type { Yuan } from './types'

export interface MallCoupon {
  id: string
  couponName: string | null
  /** 1 现金券 (an amount off), 2 满减券 (an amount off orders of at least `consumeThreshold`), 3 折扣券 (a percentage off). */
  couponType: number | null
  /** The amount that coupons of the types 1 and 2 take off. */
  price?: Yuan
  couponDiscount?: string | number | null
  consumeThreshold?: Yuan
  /** What the coupon is valid for: 1 all goods, 2 those of `promotionGoodsList`. */
  scopeType?: number | null
  /** 1 free, 2 sold for `getMoney`. */
  getType?: number | null
  getMoney?: Yuan
  publishNum?: number | null
  startTime?: string | null
  endTime?: string | null
  note?: string | null
  /** 1 not begun, 2 running, 3 ended, 4 closed. */
  status?: number | null
  /** 1 the user does not have this coupon yet, 2 the user has it. */
  isReceived?: number | string | null
  promotionGoodsList?: { price: Yuan; mediaList: { mediaUrl: string }[] | null }[] | null
  /** The amount that the coupon takes off the order, or off the line named by `skuSn`. */
  reducePrice?: Yuan
  /** Set if the coupon was looked up for a single line of an order. */
  skuSn?: string
}

/**
 * A user's own copy of a coupon, which may still be unpaid. `id` is the id of this copy, by which the user pays for it;
 * `couponId` is that of the coupon on offer.
 */
export interface MallMemberCoupon extends MallCoupon {
  couponId: string
  useNote?: string | null
}

/** The user's coupons for an order, or for one line of it: those that can be used there, and those that cannot. */
export interface CouponOffer {
  availCoupons?: MallCoupon[] | null
  notAvailCoupons?: MallCoupon[] | null
  couponGroup?: MallCoupon[] | null
}

export type OfferedItem = OrderItem & GoodsLine & CouponOffer

export type OrderFormItem = OfferedItem & {
  /** An empty object if no coupon is chosen. */
  selectedCoupon: Partial<MallCoupon>
  /** 1: the user has a usable coupon for this line, 2: none. */
  preferentialStatus: 1 | 2
}

interface CouponCentre {
  appointCoupons: MallCoupon[] | null
  commonCoupons: MallCoupon[] | null
}

export const findList4App = get<PageQuery, CouponCentre | null>('/shopCoupon/findList4App')
/** Despite its name, `skuId` is the `skuSn` of the SKU. */
export const findListBySkuId = get<{ skuId: string }, MallCoupon[] | null>('/shopCoupon/findListBySkuId')
/** Returns the user's coupons for the order as a whole: those that can be used, and those that cannot. */
export const findCommon4App = post<{ orderItems: OrderFormItem[] }, CouponOffer | null>('/shopCoupon/findCommon4App')
/** Returns each line of the order with the coupons that the user can use for it, and those that cannot be used. */
export const findAppoint4App = post<OrderContent, { orderItems: OfferedItem[] | null } | null>(
  '/shopCoupon/findAppoint4App',
)
export const findReceived4App = post<object>('/shopCoupon/findReceived4App')
