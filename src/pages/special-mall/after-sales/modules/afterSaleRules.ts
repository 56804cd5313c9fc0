/*
 * Decides what a shopper may do with an after-sales request, from the status codes of the order
 * and the request, and which refund amounts the form accepts.
 */
import type { MallAfterSale } from '@/api/shopAfterSale'
import type { Yuan } from '@/api/types'
import { isCode } from '@/common/codeTable'
import { toFen } from '@/common/money'
import { isAmong } from '@/features/mall/orderRules'

export const reasons = ['质量问题', '拍错/多拍/不想要', '协商一致退款', '缺货', '未按约定时间发货', '其他']

/**
 * The type may be a number or text. Whatever is not 1, a missing type included, reads as 仅退款.
 */
export const serviceName = (serviceType: MallAfterSale['serviceType']) =>
  Number(serviceType) === 1 ? '退货退款' : '仅退款'

/** Goods that have not been shipped (status 1) cannot be returned, only refunded. */
export const mayReturnGoods = (order?: { orderStatus?: string | null }) => !isCode(order?.orderStatus, 1)
export const mayShip = ({ serviceStatus }: MallAfterSale) => isAmong(serviceStatus, 2)
export const mayCancel = ({ serviceStatus }: MallAfterSale) => isAmong(serviceStatus, 1, 2, 3, 7)
export const mayRepeat = ({ serviceStatus }: MallAfterSale) => isAmong(serviceStatus, 3, 5)

/**
 * Without a known `highest`, no amount passes: `Number(undefined)` is NaN, and comparing with NaN
 * gives false. The limit itself is allowed.
 */
export const isRefundable = (amount: string, highest: Yuan | undefined) =>
  !Number.isNaN(toFen(amount)) && Number(amount) >= 0 && Number(amount) <= Number(highest)
