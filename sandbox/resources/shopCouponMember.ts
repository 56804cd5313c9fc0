/*
 * Defines the mall's coupons and records which person holds which one. A coupon that costs money
 * is handed out as unpaid and becomes held once the payment settles; a free one is held at once,
 * and using it makes it used. Terms stay on the coupon and are joined to the holding on reading,
 * so ending a coupon affects everyone who holds it.
 */
import type { MallCoupon, MallMemberCoupon } from '@/api/shopCoupon'
import * as api from '@/api/shopCouponMember'
import { toFen } from '@/common/money'
import { at, collection, idOf, now, page, payable, people, priceStep, refuse, resource, steps } from '../kit'
import { goods } from './shopGoods'

export interface Coupon extends MallCoupon {
  startTime: string
  endTime: string
  /** The goods that the coupon is for; empty if it is for the whole order. */
  goodsIds: string[]
  /** The code (兑换码) with which a user gets this coupon. The mall's list leaves out coupons that have one. */
  cardCode?: string
}

export interface HeldCoupon {
  id: string
  userId: string
  couponId: string
  state: 'unpaid' | 'held' | 'used'
}

/**
 * The id depends on the name alone, which lets the holdings below refer to coupons by name. Names
 * must therefore be unique.
 */
const couponIdOf = (name: string) => idOf(`shopCoupon/${name}`)

/**
 * The type follows from the terms: a discount gives 3, otherwise a threshold gives 2, and neither
 * gives 1. So a price of 10 from 99 upwards is type 2. The terms are spread last and can replace
 * any derived value.
 */
const sample = (couponName: string, terms: Partial<Coupon>, goodsIndexes: number[] = []): Coupon => ({
  id: couponIdOf(couponName),
  couponName,
  couponType: terms.couponDiscount ? 3 : terms.consumeThreshold ? 2 : 1,
  price: null,
  couponDiscount: null,
  consumeThreshold: null,
  scopeType: goodsIndexes.length ? 2 : 1,
  getType: terms.getMoney ? 2 : 1,
  getMoney: '0',
  publishNum: 500,
  startTime: at(-20, '00:00'),
  endTime: at(40, '23:59'),
  note: null,
  status: 2,
  goodsIds: goodsIndexes.map(index => idOf(`goods/${index}`)),
  ...terms,
})

export const coupons = collection<Coupon>('shopCoupon', () => [
  sample('新人见面礼', { price: 5, note: '全场通用，每人限领一张' }),
  sample('满99减10', { price: 10, consumeThreshold: 99, note: '全场通用，可与商品券同用' }),
  sample('全场九折卡', { couponDiscount: 9, getMoney: '1.90', publishNum: 200 }),
  sample('满300减40', { price: 40, consumeThreshold: 300, note: '全场通用' }),
  sample('咖啡茶饮券', { price: 8, consumeThreshold: 39, note: '咖啡豆与冷泡茶可用' }, [0, 3]),
  sample('早餐尝鲜券', { price: 3, note: '果蔬、吐司与能量棒可用' }, [1, 2, 4, 17]),
  sample('工位焕新券', { price: 50, consumeThreshold: 79, getMoney: '19.90', publishNum: 100 }, [6, 8, 18, 7]),
  sample('文具八五折', { couponDiscount: 8.5 }, [5, 19]),
  sample('开园纪念券', { price: 20, cardCode: 'YUNGU20', note: '凭兑换码领取' }),
  sample('夏日清凉券', { price: 6, startTime: at(-120, '00:00'), endTime: at(-60, '23:59'), status: 3 }),
  sample('会员日礼券', { price: 15, consumeThreshold: 60, cardCode: 'MEMBER15' }),
])

/**
 * The samples cover each list: one coupon is already used, and another is held although its period
 * ended 60 days ago.
 */
export const heldCoupons = collection<HeldCoupon>('shopCouponMember', () =>
  ['满99减10', '满300减40', '咖啡茶饮券', '夏日清凉券', '会员日礼券'].map(name => ({
    userId: people.lin.id,
    couponId: couponIdOf(name),
    state: name === '会员日礼券' ? 'used' : 'held',
  })),
)

/**
 * The times are compared as text, which works only while both sides share a format that sorts by
 * date. Both ends are included.
 */
export const isRunning = ({ startTime, endTime }: Coupon) => startTime <= now() && now() <= endTime
export const isUsable = ({ state, couponId }: HeldCoupon) => state === 'held' && isRunning(coupons.get(couponId))
/**
 * One row is enough because handOut never gives a person the same coupon twice. The result is
 * undefined if there is none.
 */
export const heldOf = (userId: string, coupon: Coupon) => heldCoupons.where({ userId, couponId: coupon.id }).at(0)

/** A coupon as its users see it, without the fields that only the backend needs. */
export const termsOf = (coupon: Coupon): MallCoupon => {
  // The fields are deleted from a copy; deleting them from the row itself would remove the code
  // and the goods for good.
  const terms: Partial<Coupon> & MallCoupon = { ...coupon }
  delete terms.cardCode
  delete terms.goodsIds
  return terms
}

export function toMemberCoupon({ id, couponId, state }: HeldCoupon): MallMemberCoupon {
  const coupon = coupons.get(couponId)
  const names = coupon.goodsIds.map(goodsId => goods.get(goodsId).goodsName)
  const useNote = names.length ? `仅限${names.join('、')}` : '商城全部商品可用'
  // The id must come after the terms, since it replaces the coupon's id with that of the holding.
  return { ...termsOf(coupon), id, couponId, useNote, isReceived: state === 'unpaid' ? 1 : 2 }
}

function handOut(coupon: Coupon, userId: string) {
  if (!isRunning(coupon)) refuse('优惠券已过期')
  const former = heldOf(userId, coupon)
  // An unpaid holding is returned again so that the person can still pay for it, even when the
  // coupon has since run out. A held or used one is refused.
  if (former) return former.state === 'unpaid' ? former : refuse('您已领取过该优惠券')
  // Unpaid and used holdings count towards publishNum as well, so an unpaid one reserves its
  // piece.
  if (heldCoupons.where({ couponId: coupon.id }).length >= Number(coupon.publishNum)) refuse('优惠券已领完')
  // A getMoney of 19.90 is 1990 fen and leads to unpaid, while 0 leads directly to held.
  return heldCoupons.add({ userId, couponId: coupon.id, state: toFen(coupon.getMoney) ? 'unpaid' : 'held' })
}

resource(api, {
  findPageList: ({ me, input }) => {
    const own = heldCoupons.where({ userId: me.id, state: ['held', 'used'] })
    // With useStatus 1 the list has the usable coupons, and with any other value the rest: used
    // ones and those outside their period.
    return page(own.filter(held => isUsable(held) === (Number(input.useStatus) === 1)).map(toMemberCoupon), input)
  },
  receive: ({ me, id }) => {
    const coupon = coupons.get(id)
    if (coupon.cardCode) refuse('该优惠券需凭兑换码领取')
    return toMemberCoupon(handOut(coupon, me.id))
  },
  exchange: ({ me, text }) => {
    // Stored codes must be in capitals, because the input is converted before the comparison:
    // yungu20 finds YUNGU20. Blank input matches nothing, as coupons without a code have undefined
    // there.
    const code = text('cardCode').trim().toUpperCase()
    handOut(coupons.rows.find(({ cardCode }) => cardCode === code) ?? refuse('兑换码无效'), me.id)
  },
})

payable(10, ({ recordIdSystem }, payer) => {
  const held = heldCoupons.find(recordIdSystem)
  // Returning undefined signals that the id is not that of a coupon holding.
  if (!held) return undefined
  if (held.userId !== payer.id || held.state !== 'unpaid') refuse('订单已支付或已关闭')
  const coupon = coupons.get(held.couponId)
  // The period is checked again because the coupon may have ended since it was handed out. The fee
  // is read now too, so a changed price applies to holdings that are still unpaid.
  if (!isRunning(coupon)) refuse('优惠券已过期')
  return { fee: toFen(coupon.getMoney), settle: () => void (held.state = 'held') }
})

// Ending a coupon moves its end to yesterday, which makes isRunning false and so blocks handing
// out, paying and using it alike.
steps(
  '商城优惠券',
  coupons,
  ({ couponName, cardCode }) => (cardCode ? `${couponName}（兑换码 ${cardCode}）` : `${couponName}`),
  {
    结束: { when: isRunning, run: row => void Object.assign(row, { endTime: at(-1, '23:59'), status: 3 }) },
    改价: priceStep('getMoney', ({ getMoney }) => toFen(getMoney) > 0),
  },
  { isTool: true },
)
