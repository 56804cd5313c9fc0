import type { MallCoupon, OfferedItem, OrderFormItem } from '@/api/shopCoupon'
import { isCode } from '@/common/codeTable'
import { microsToFen, toMicros } from '@/common/money'

/**
 * Gives each line its first usable coupon that no other line has. When the goods load again, `former` holds the old
 * lines: they keep their coupons, and a line whose coupon the user has removed stays without one.
 */
export function withCoupons(items: OfferedItem[], former: OrderFormItem[] = []): OrderFormItem[] {
  const taken = new Set(former.map(line => line.selectedCoupon.id))
  return items.map(item => {
    const usable = item.availCoupons ?? []
    const before = former.find(line => line.skuSn === item.skuSn && isCode(line.preferentialStatus, 1))
    const coupon = usable.find(({ id }) => (before ? id === before.selectedCoupon.id : !taken.has(id)))
    taken.add(coupon?.id)
    return { ...item, selectedCoupon: coupon ?? {}, preferentialStatus: usable.length ? 1 : 2 }
  })
}

export const lineCoupons = (lines: OrderFormItem[]): MallCoupon[] =>
  lines.flatMap(line => line.availCoupons?.find(({ id }) => id === line.selectedCoupon.id) ?? [])

export const reductionFen = (orderCoupon?: MallCoupon) => microsToFen(toMicros(orderCoupon?.reducePrice))

export const totalFen = (lines: OrderFormItem[], orderCoupon?: MallCoupon) =>
  microsToFen(
    lines.reduce(
      (sum, line) => sum + toMicros(line.price) * line.buyCount - toMicros(line.selectedCoupon.reducePrice),
      0,
    ),
  ) - reductionFen(orderCoupon)
