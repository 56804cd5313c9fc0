import { addHours } from 'date-fns'
import type { BorrowItem } from '@/api/borrowItem'
import type { BorrowItemRecord } from '@/api/borrowItemRecord'
import { codeTable, isCode } from '@/common/codeTable'
import { standingBy } from '@/components/payment/standing'
import { fenText, microsToFen, toFen, toMicros } from '@/common/money'

export const borrowStatus = codeTable({
  [-1]: ['已取消', 'red'],
  0: ['待审核', 'gold'],
  1: ['审核拒绝', 'amber'],
  2: ['待领取', 'gold'],
  3: ['待归还', 'gold'],
  4: ['已完成', 'green'],
})

export const payStatus = codeTable({ 1: '未支付', 2: '已支付', 3: '无需支付' })

export const returnText = (type: number | null) => (isCode(type, 1) ? '需要归还' : '无需归还')

type Borrowing = Pick<BorrowItemRecord, 'itemType' | 'deposit' | 'status' | 'payStatus'>

export const needsDeposit = ({ itemType, deposit }: Borrowing) => !isCode(itemType, 0) && toFen(deposit) > 0

/**
 * Whether a deposit is due but not recorded as paid. An approved application may still owe its deposit: the approval
 * may come before the park has heard of the payment. A cancelled or refused application owes nothing.
 */
export const owesDeposit = (record: Borrowing) =>
  needsDeposit(record) && !isCode(record.status, -1, 1) && !isCode(record.payStatus, 2, 3)

export const depositStanding = (record: Borrowing | undefined) =>
  standingBy(record, { paid: ({ payStatus }) => isCode(payStatus, 2), closed: ({ status }) => isCode(status, -1, 1) })

/** The hint for a cancelled or refused application with a paid deposit: no record says whether the money came back. */
export const depositReturn = (record: Borrowing) =>
  needsDeposit(record) && isCode(record.payStatus, 2) && isCode(record.status, -1, 1)
    ? '押金由园区退还，如未收到请联系园区'
    : undefined

export const canPay = (record: Borrowing) => owesDeposit(record) && isCode(record.status, 0)

export const canCancel = ({ status }: Borrowing) => !isCode(status, -1, 1, 3, 4)

/** The deposit for `count` pieces, in yuan; empty if none is due, as for things that need not be returned. */
export function depositTotal({ type, deposit }: Pick<BorrowItem, 'type' | 'deposit'>, count: number) {
  const micros = isCode(type, 0) ? 0 : toMicros(deposit)
  return micros ? fenText(microsToFen(micros * count)) : ''
}

export const latestCollection = (now: Date) => addHours(now, 24)
