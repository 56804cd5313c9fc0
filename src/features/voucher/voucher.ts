import type { AroundVoucher } from '@/api/aroundVoucher'
import { getVoucherUserListByOrderId, type AroundVoucherUser } from '@/api/aroundVoucherUser'
import type { Yuan } from '@/api/types'
import { codeTable, isCode } from '@/common/codeTable'
import { date2Day } from '@/common/dates'
import { microsToFen, toMicros } from '@/common/money'
import { standingBy, type Standing } from '@/components/payment/standing'

export const voucherType = codeTable({ 0: '代金券', 1: '折扣券' })

export const startText = ({ startDate }: AroundVoucher) => (startDate ? `${date2Day(startDate)} 00:00:00` : '')
export const endText = ({ endDate }: AroundVoucher) => (endDate ? `${date2Day(endDate)} 23:59:59` : '')
export const minAmountText = ({ minAmount }: AroundVoucher) => `￥${Number(minAmount) ? minAmount : '0.00'}`
export const limitText = ({ singleLimit }: AroundVoucher) => Number(singleLimit) || '不限购'

export const totalFen = (price: Yuan | undefined, count: number) => microsToFen(toMicros(price) * count)

/**
 * The greatest number of vouchers that the user can choose for one order, and the title of the message if they want
 * more. Earlier purchases are not subtracted here: the backend checks the limit per person.
 */
export function quantityBound({
  remainingQuantity,
  singleLimit,
}: Pick<AroundVoucher, 'remainingQuantity' | 'singleLimit'>) {
  const stock = Math.max(0, Number(remainingQuantity) || 0)
  const limit = Number(singleLimit)
  return limit > 0 && limit < stock ? { most: limit, title: '超出限购数量' } : { most: stock, title: '余量不足' }
}

export const voucherStanding = (bought: Pick<AroundVoucherUser, 'payStatus'>) =>
  standingBy(bought, { paid: ({ payStatus }) => isCode(payStatus, 0, 2) })

export const readVoucherOrder = (id: string) => getVoucherUserListByOrderId({ mainOrderId: id }, { isBackground: true })

/** Reads how far the payment of an order has come. An answer without vouchers means that the order was closed. */
export async function readVoucherStanding(id: string): Promise<Standing> {
  const { data } = await readVoucherOrder(id)
  return data?.length ? voucherStanding(data[0]) : 'closed'
}

export const showQrCode = (bought: Pick<AroundVoucherUser, 'useState' | 'refundStatus'>) =>
  String(bought.useState) === '0' && String(bought.refundStatus) === '0'
export const isShowRefundStatus = (bought: Pick<AroundVoucherUser, 'settlementStatus'>) =>
  String(bought.settlementStatus) !== '2'
export const allowRefund = (bought: Pick<AroundVoucherUser, 'refundStatus' | 'settlementStatus'>) =>
  String(bought.refundStatus) === '0' && isShowRefundStatus(bought)
