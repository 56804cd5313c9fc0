import * as api from '@/api/shopCoupon'
import { fenText, toFen } from '@/common/money'
import { orNull, refuse, resource } from '../kit'
import {
  coupons,
  heldCoupons,
  heldOf,
  isRunning,
  isUsable,
  termsOf,
  toMemberCoupon,
  type Coupon,
  type HeldCoupon,
} from './shopCouponMember'
import { findSku, goods, skuLine, type Pieces } from './shopGoods'

const sum = (amounts: number[]) => amounts.reduce((all, amount) => all + amount, 0)
const fenOf = ({ skuSn, buyCount }: Pieces) => toFen(findSku(skuSn).sku.price) * buyCount
const isForOrder = ({ couponId }: HeldCoupon) => !coupons.get(couponId).goodsIds.length
const isForLine = ({ couponId }: HeldCoupon, { skuSn }: Pieces) =>
  coupons.get(couponId).goodsIds.includes(findSku(skuSn).goods.id)
const usableOf = (userId: string) => heldCoupons.where({ userId }).filter(isUsable)

/**
 * How much a coupon takes off an amount in fen: nothing below the coupon's threshold, and never more than the amount.
 */
function reduction({ couponId }: HeldCoupon, fen: number) {
  const { consumeThreshold, couponType, couponDiscount, price } = coupons.get(couponId)
  if (fen < toFen(consumeThreshold)) return 0
  return Math.min(fen, couponType === 3 ? fen - Math.round((fen * toFen(couponDiscount)) / 1000) : toFen(price))
}

/** The coupons for an amount, the greatest reduction first. Those that take nothing off it are listed apart. */
function choiceOf(held: HeldCoupon[], fen: number, skuSn?: string) {
  const all = held
    .toSorted((one, other) => reduction(other, fen) - reduction(one, fen))
    .map(one => ({ ...toMemberCoupon(one), skuSn, reducePrice: fenText(reduction(one, fen)) }))
  return {
    availCoupons: orNull(all.filter(({ reducePrice }) => toFen(reducePrice))),
    notAvailCoupons: orNull(all.filter(({ reducePrice }) => !toFen(reducePrice))),
    couponGroup: null,
  }
}

/**
 * The amounts of an order with the chosen coupons: at most one coupon for each line, and at most one for the whole
 * order, which is taken off last.
 */
export function priceOrder(
  userId: string,
  lines: readonly Pieces[],
  chosen: readonly Pick<api.MallCoupon, 'id' | 'skuSn'>[] | null = [],
) {
  const usable = usableOf(userId)
  const taken = (chosen ?? []).map(({ id, skuSn }) => ({
    held: usable.find(one => one.id === id) ?? refuse('优惠券已使用或已过期'),
    skuSn,
  }))
  const couponIds = taken.map(({ held }) => held.id)
  const forOrder = taken.map(({ held }) => held).filter(isForOrder)
  if (new Set(couponIds).size < couponIds.length || forOrder.length > 1) refuse('优惠券不能叠加使用')

  const unfit = () => refuse('优惠券不满足使用条件')
  const lineReduceFen = lines.map(() => 0)
  for (const { held, skuSn } of taken.filter(one => !isForOrder(one.held))) {
    const index = lines.findIndex(
      (line, at) => !lineReduceFen[at] && isForLine(held, line) && (!skuSn || skuSn === line.skuSn),
    )
    lineReduceFen[index] = (index >= 0 && reduction(held, fenOf(lines[index]))) || unfit()
  }
  const goodsFen = sum(lines.map(fenOf))
  const leftFen = goodsFen - sum(lineReduceFen)
  const totalFen = leftFen - sum(forOrder.map(held => reduction(held, leftFen) || unfit()))
  return { goodsFen, reduceFen: goodsFen - totalFen, totalFen, lineReduceFen, couponIds }
}

export function useCoupons(couponIds: readonly string[]) {
  for (const id of couponIds) heldCoupons.get(id).state = 'used'
}

export function returnCoupons(couponIds: readonly string[]) {
  for (const id of couponIds) heldCoupons.get(id).state = 'held'
}

/**
 * The coupons that the mall offers a person, including those that the person holds already. Nobody gets the same coupon
 * twice, so those that the person has used are left out.
 */
const offeredTo = (userId: string, wanted: (coupon: Coupon) => unknown) =>
  orNull(
    coupons.rows
      .filter(coupon => !coupon.cardCode && isRunning(coupon) && heldOf(userId, coupon)?.state !== 'used')
      .filter(wanted)
      .map(coupon => ({
        ...termsOf(coupon),
        isReceived: heldOf(userId, coupon)?.state === 'held' ? 2 : 1,
        promotionGoodsList: orNull(
          coupon.goodsIds.map(id => goods.get(id)).map(({ price, mediaList }) => ({ price, mediaList })),
        ),
      })),
  )

resource(api, {
  findList4App: ({ me }) => ({
    commonCoupons: offeredTo(me.id, ({ goodsIds }) => !goodsIds.length),
    appointCoupons: offeredTo(me.id, ({ goodsIds }) => goodsIds.length),
  }),
  findListBySkuId: ({ me, input }) =>
    offeredTo(me.id, ({ goodsIds }) => goodsIds.includes(findSku(input.skuId).goods.id)),
  findAppoint4App: ({ me, input }) => ({
    orderItems: input.orderItems.map(line => {
      const { skuSn, buyCount } = line
      const held = usableOf(me.id).filter(one => isForLine(one, line))
      return { ...skuLine(skuSn), buyCount, ...choiceOf(held, fenOf(line), skuSn) }
    }),
  }),
  findCommon4App: ({ me, input: { orderItems } }) => {
    const chosen = orderItems.flatMap(({ selectedCoupon, skuSn }) =>
      selectedCoupon?.id ? { id: selectedCoupon.id, skuSn } : [],
    )
    return choiceOf(usableOf(me.id).filter(isForOrder), priceOrder(me.id, orderItems, chosen).totalFen)
  },
})
