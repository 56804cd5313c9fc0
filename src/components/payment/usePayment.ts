import { toFen } from '@/common/money'
import { $doPay, type PayRequest } from '@/common/payment'
import { useUserStore } from '@/store'
import type { PayFlowOptions } from './payFlowOptions'
import { usePayFlow } from './usePayFlow'

export const orderTypes = {
  rent: 2,
  deposit: 4,
  topUp: 5,
  booking: 6,
  mall: 7,
  activity: 8,
  voucher: 9,
  coupon: 10,
} as const

type Text = string | null | undefined

/** The order to pay. Its price is either `amount`, in yuan, or `totalFee`, in fen. */
export type PayOrder = { recordIdSystem?: string; body: Text } & (
  { amount: Text | number } | { totalFee: number | string }
)

/** The fields of the payment request that name the payer. */
function payerOf(kind: keyof typeof orderTypes) {
  const { userInfo, currentEnterpriseInfo } = useUserStore()
  const { realName, enterpriseId, enterpriseName } = currentEnterpriseInfo
  const user = { nickName: userInfo.nickName, telephone: userInfo.phone }
  if (kind === 'rent' || kind === 'activity') return user
  const nickName = kind === 'deposit' || kind === 'topUp' ? realName : realName || user.nickName
  return { ...user, nickName, enterpriseId, enterpriseName }
}

/**
 * `usePayFlow` for orders that are paid through the park's backend. Hand the result to `<pay-sheet>` or `<pay-rows>`.
 */
export function usePayment<Order extends PayOrder, Subject = void>(
  kind: keyof typeof orderTypes,
  options: PayFlowOptions<Subject, Order>,
) {
  const fenOf = (order: PayOrder) => ('totalFee' in order ? Number(order.totalFee) : toFen(order.amount))
  const charge = (order: PayOrder, provider: PayRequest['provider'], beforeOpening: () => void) => {
    const request = {
      accountCode: '003',
      sourceType: 3,
      orderType: orderTypes[kind],
      provider,
      recordIdSystem: order.recordIdSystem,
      body: order.body ?? '',
      totalFee: 'totalFee' in order ? order.totalFee : fenOf(order),
      ...payerOf(kind),
      ...((kind === 'mall' || kind === 'coupon') && { payFrom: '1' }),
      // Let `$doPay` show no dialog after a failure: `usePayFlow` tells the user itself, once it has read whether the
      // order is paid all the same.
      noErrorTips: true,
    }
    return $doPay(request, beforeOpening)
  }
  return usePayFlow<Order, Subject>({ ...options, kind, fenOf, charge })
}

/** Wraps the operation that makes an order: a second call with the same input gets the first order, not another one. */
export function orderOnce<Input, Reply>(create: (input: Input) => Promise<Reply>) {
  const made = new Map<string, Promise<Reply>>()
  function order(input: Input) {
    const key = JSON.stringify(input)
    const reply =
      made.get(key) ??
      create(input).catch(refusal => {
        made.delete(key)
        throw refusal
      })
    made.set(key, reply)
    return reply
  }
  return Object.assign(order, {
    hasMade: (input: Input) => made.has(JSON.stringify(input)),
    /**
     * Forgets all orders made so far, so that the same input creates a new one. Needed if an order may have been paid
     * or cancelled elsewhere.
     */
    forget: () => made.clear(),
  })
}
