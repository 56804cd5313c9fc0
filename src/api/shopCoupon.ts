import { get, post, type PageQuery } from '@/util/request'
import type { GoodsLine, OrderContent, OrderItem } from './shopOrder'
import type { Yuan } from './types'

export interface MallCoupon {
  id: string
  couponName: string | null
  /** 1 cash, 2 off from a threshold on, 3 discount. */
  couponType: number | null
  /** Face value of the types 1 and 2. */
  price?: Yuan
  couponDiscount?: string | number | null
  consumeThreshold?: Yuan
  /** 1 all goods, 2 those of `promotionGoodsList`. */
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
  /** 2: the user holds it. */
  isReceived?: number | string | null
  promotionGoodsList?: { price: Yuan; mediaList: { mediaUrl: string }[] | null }[] | null
  /** What it takes off the order that was asked about. */
  reducePrice?: Yuan
  /** The line that `reducePrice` was worked out for. */
  skuSn?: string
}

/** A coupon in the hands of a user; a sold one is paid under this `id`. */
export interface MallMemberCoupon extends MallCoupon {
  couponId: string
  useNote?: string | null
}

/** The user's coupons as they fit an order or one of its lines. */
export interface CouponOffer {
  availCoupons?: MallCoupon[] | null
  notAvailCoupons?: MallCoupon[] | null
  couponGroup?: MallCoupon[] | null
}

export type OfferedItem = OrderItem & GoodsLine & CouponOffer

export type OrderFormItem = OfferedItem & {
  /** Empty without a choice. */
  selectedCoupon: Partial<MallCoupon>
  /** 1 with a usable coupon, 2 without. */
  preferentialStatus: 1 | 2
}

interface CouponCentre {
  appointCoupons: MallCoupon[] | null
  commonCoupons: MallCoupon[] | null
}

export const findList4App = get<PageQuery, CouponCentre | null>('/shopCoupon/findList4App')
/** `skuId` carries the `skuSn`. */
export const findListBySkuId = get<{ skuId: string }, MallCoupon[] | null>('/shopCoupon/findListBySkuId')
/** For the whole order. */
export const findCommon4App = post<{ orderItems: OrderFormItem[] }, CouponOffer | null>('/shopCoupon/findCommon4App')
/** For each line of the order. */
export const findAppoint4App = post<OrderContent, { orderItems: OfferedItem[] | null } | null>(
  '/shopCoupon/findAppoint4App',
)
export const findReceived4App = post<object>('/shopCoupon/findReceived4App')
