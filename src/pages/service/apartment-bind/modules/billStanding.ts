/*
 * Derives a bill's standing through `standingBy`, counting it as paid if `payStatus` is 2.
 */
import type { ApartmentBill } from '@/api/apartmentBill'
import { isCode } from '@/common/codeTable'
import { standingBy } from '@/components/payment/standing'

export const billStanding = (bill: ApartmentBill | null) =>
  standingBy(bill, { paid: ({ payStatus }) => isCode(payStatus, 2) })
