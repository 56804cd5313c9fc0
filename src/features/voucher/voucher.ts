import type { AroundVoucher } from '@/api/aroundVoucher'
import type { Yuan } from '@/api/types'
import { codeTable } from '@/common/codeTable'

export const voucherType = codeTable({ 0: '代金券', 1: '折扣券' })

export const yuanText = (amount: Yuan | undefined) => (amount == null || amount === '' ? '' : `￥${amount}`)
export const startText = ({ startDate }: AroundVoucher) => (startDate ? `${startDate} 00:00:00` : '')
export const endText = ({ endDate }: AroundVoucher) => (endDate ? `${endDate} 23:59:59` : '')
export const minAmountText = ({ minAmount }: AroundVoucher) => `￥${Number(minAmount) ? minAmount : '0.00'}`
export const limitText = ({ singleLimit }: AroundVoucher) => Number(singleLimit) || '不限购'
