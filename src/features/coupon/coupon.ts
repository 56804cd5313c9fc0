import type { MallCoupon } from '@/api/shopCoupon'
import { codeTable } from '@/common/codeTable'
import { date2Day } from '@/common/dates'
import { toFen } from '@/common/money'

export const couponType = codeTable({ 1: '现金券', 2: '满减券', 3: '折扣券' })

export const isDiscount = (coupon: MallCoupon) => Number(coupon.couponType) === 3
export const isHeld = (coupon: MallCoupon) => Number(coupon.isReceived) === 2
const isSold = (coupon: MallCoupon) => Number(coupon.getType) === 2
/**
 * Whether the user has to pay for the coupon. A coupon for sale is free only if its price is 0, not if the price is
 * missing.
 */
export const mustBeBought = (coupon: MallCoupon) =>
  isSold(coupon) && (coupon.getMoney == null || toFen(coupon.getMoney) !== 0)

export const couponAmount = (coupon: MallCoupon) =>
  isDiscount(coupon) ? { figure: coupon.couponDiscount ?? '', unit: '折' } : { figure: coupon.price ?? '', unit: '元' }

export const thresholdText = ({ consumeThreshold }: MallCoupon) =>
  toFen(consumeThreshold) ? `满${consumeThreshold}元可用` : '无消费门槛'

export const validityText = ({ startTime, endTime }: MallCoupon) =>
  startTime || endTime ? [startTime, endTime].map(date2Day).join('~') : ''

/** The text of the button by which the user gets the coupon. */
export const takeText = (coupon: MallCoupon) => (isSold(coupon) ? `￥${coupon.getMoney || 0}` : '立即领取')
