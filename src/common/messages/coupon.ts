/*
 * Types the message that hands over one mall coupon.
 */
import type { MallCoupon } from '@/api/shopCoupon'

declare module '@/platform/messages' {
  interface PageMessages {
    channe_special_mall_discount: MallCoupon
  }
}
