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

/** What is paid: the `amount` in yuan as the record has it, or else `totalFee` in fen. */
export type PayOrder = { recordIdSystem?: string; body: Text } & (
  { amount: Text | number } | { totalFee: number | string }
)

/** Who the request names as the payer. */
function payerOf(kind: keyof typeof orderTypes) {
  const { userInfo, currentEnterpriseInfo } = useUserStore()
  const { realName, enterpriseId, enterpriseName } = currentEnterpriseInfo
  const user = { nickName: userInfo.nickName, telephone: userInfo.phone }
  if (kind === 'rent' || kind === 'activity') return user
  const nickName = kind === 'deposit' || kind === 'topUp' ? realName : realName || user.nickName
  return { ...user, nickName, enterpriseId, enterpriseName }
}

/** `usePayFlow` for orders that are paid through the park's backend. Hand it to `<pay-sheet>` or `<pay-rows>`. */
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
      // `usePayFlow` tells of a failure after it has read the order's record: the payment may have succeeded.
      noErrorTips: true,
    }
    return $doPay(request, beforeOpening)
  }
  return usePayFlow<Order, Subject>({ ...options, kind, fenOf, charge })
}

/** Wraps the operation that makes an order: while the input is the same, the next tap gets the order of the first. */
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
    /** The next call makes a new order: the user may have cancelled the last one in the list of orders. */
    forget: () => made.clear(),
  })
}
