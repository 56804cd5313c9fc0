import type { UnbilledVoucherOrder } from '@/api/aroundVoucherUser'
import type { MallOrder } from '@/api/shopOrder'
import { codeTable } from '@/common/codeTable'
import { toMicros } from '@/common/money'

export const recordTypes = { mall: 1, voucher: 2, activity: 3 }

export const recordType = codeTable({ 1: '商城', 2: '优惠券', 3: '圈子' }, { unknown: '未知' })

export const goodsMicros = ({ orderItems }: Pick<MallOrder, 'orderItems'>) =>
  (orderItems ?? []).reduce((sum, { price, buyCount }) => sum + toMicros(price) * Number(buyCount ?? 0), 0)

/** What the user has paid for the order, in millionths of a yuan. If the order has no total, the sum of its goods. */
export function mallOrderMicros({ totalPrice, orderItems }: Pick<MallOrder, 'totalPrice' | 'orderItems'>) {
  return totalPrice == null || totalPrice === '' ? goodsMicros({ orderItems }) : toMicros(totalPrice)
}

export const voucherOrderMicros = ({ orderList }: UnbilledVoucherOrder) =>
  (orderList ?? []).reduce((sum, { payAmount }) => sum + toMicros(payAmount), 0)
