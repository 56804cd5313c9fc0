/*
 * Labels the review and payment states of a space booking; other codes show as 未知.
 */
import { codeTable } from '@/common/codeTable'

export const bookingStatus = codeTable(
  { 0: ['待审核', 'amber'], 1: ['已预定', 'green'], 2: ['已拒绝', 'red'] },
  { unknown: '未知' },
)
export const payState = codeTable({ 0: '待支付', 1: '已支付', 2: '无需支付' }, { unknown: '未知' })
