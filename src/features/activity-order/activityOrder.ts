import type { MomentActivity } from '@/api/momentActivity'
import { cancelOrder, findActivityOrderInfo, type ActivityOrder } from '@/api/momentActivityOrder'
import { codeTable, isCode } from '@/common/codeTable'
import { date2Day } from '@/common/dates'
import { tellUser } from '@/common/modal'
import { toFen } from '@/common/money'
import { mayOrderAnew } from '@/components/payment/earlierPayment'
import { standingBy } from '@/components/payment/standing'
import { useOrderDoubts, type Shown } from '@/components/payment/useOrderDoubts'
import { usePayment } from '@/components/payment/usePayment'
import { isInPayWindow, payWindow } from '@/components/payment/usePayWindow'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { openPage, toast, usePage } from '@/platform'
import { orderIdOf, usePaymentStore } from '@/store'
import { refusalCode, refusalMsg } from '@/util/request'

export const orderRecords = '/pages/special-moment/activity/order-records'

export const orderState = codeTable({
  1: ['已完成', 'green'],
  2: ['交易完成', 'green'],
  3: ['待付款', 'amber'],
  4: '已取消',
  5: '已退款',
})

export const unpaidHint = '报名尚未支付，可在报名记录中继续支付'

type Order = ActivityOrder | null | undefined
export const isUnpaid = (order: Order) => isCode(order?.status, 3)
export const isSettled = (order: Order) => isCode(order?.status, 1, 2)
const isRefunded = (order: Order) => isCode(order?.status, 5)
export const isCalledOff = (order: Order) => isCode(order?.status, 4, 5)

export const standingOf = (order: Order) =>
  standingBy(order, {
    paid: isSettled,
    refunded: isRefunded,
    closed: isCalledOff,
    overdue: one => isUnpaid(one) && !isInPayWindow(one.createTime),
  })

export const useSignUpDoubts = (shown: Shown<ActivityOrder>) => useOrderDoubts('activity', standingOf, shown)

/** Identifies the activity that a payment is for: by name and day, since an order does not hold the activity's id. */
export const activityKey = ({ activityName, startTime }: Pick<ActivityOrder, 'activityName' | 'startTime'>) =>
  `${activityName ?? ''}/${date2Day(startTime)}`

/**
 * For a page that shows an activity but not the user's order for it: finds out whether the user may have paid already.
 * It looks at the order that the user has last tried to pay for this activity.
 */
export function useActivityDoubts(shown: Shown<MomentActivity>) {
  const latestFor = (activity: MomentActivity) => usePaymentStore().latestFor(activityKey(activity))
  const isOverdue = (activity: MomentActivity) => Date.now() - (latestFor(activity)?.at ?? Infinity) > payWindow
  return useOrderDoubts(
    'activity',
    activity => (!isCode(activity.applyStatus, 3) ? 'closed' : isOverdue(activity) ? 'overdue' : 'unpaid'),
    shown,
    activity => {
      const attempt = latestFor(activity)
      return attempt && orderIdOf(attempt)
    },
  )
}

const readStanding = async (id: string) =>
  standingOf((await findActivityOrderInfo({ modelId: id }, { isBackground: true })).data)

export const maySignUp = (activity: Pick<ActivityOrder, 'activityName' | 'startTime'>) =>
  mayOrderAnew({
    kind: 'activity',
    things: [activityKey(activity)],
    standingOf: readStanding,
    step: '报名',
    whileUnpaid: '，可在报名记录中查看',
    whileSent: null,
  })

/**
 * Tells the user that a sign-up, a cancellation or the start of a payment has failed. These requests are sent
 * `withoutToast`, so the request client itself tells only of an expired login (401).
 */
export function toastRefusal(_text: string, error: unknown) {
  const [code, msg] = [refusalCode(error), refusalMsg(error)]
  if (code !== 401) toast(typeof error === 'string' ? error : (code === 50003 && msg) || '请求错误')
}

/**
 * For the buttons that cancel a sign-up: `choose(order)` of the returned object cancels that order, after the user has
 * confirmed it.
 */
export function useCancelOrder(steps: {
  ask: ReturnType<typeof useSignUpDoubts>['mayCancel']
  done: (reply: unknown, order: ActivityOrder) => unknown
  overtaken?: () => unknown
  end?: () => unknown
}) {
  return useSubmit((order: ActivityOrder) => cancelOrder({ modelId: order.id }), {
    confirm: order => ({ title: '报名订单取消', content: `取消【${order.activityName ?? ''}】的报名订单` }),
    loader: '取消中...',
    refused: toastRefusal,
    success: '已取消',
    ...steps,
  })
}

interface PaymentSteps {
  /**
   * Called before each payment; returns the order with its latest data. Without `prepare`, the order given to `pay` is
   * used as it is.
   */
  prepare?: (order: ActivityOrder) => Promise<ActivityOrder>
  paid?: () => unknown
  putOff?: () => unknown
  closed?: () => unknown
}

/**
 * For the buttons that pay for a sign-up: `pay(order)` of the returned object takes the payment, and then opens the
 * list of the user's sign-ups.
 */
export function useActivityPayment({ prepare, ...steps }: PaymentSteps) {
  const page = usePage()
  return usePayment('activity', {
    order: async (given: ActivityOrder) => {
      const { id, activityName, applyMoney } = (await prepare?.(given)) ?? given
      return { recordIdSystem: id, body: `活动报名付款-${activityName ?? ''}`, amount: applyMoney }
    },
    shownFen: ({ applyMoney }) => toFen(applyMoney),
    standing: ({ id }) => readStanding(id),
    paysFor: order => [activityKey(order)],
    waiting: unpaidHint,
    afterFailure: 'notice',
    refused: toastRefusal,
    ...steps,
    end: async ({ activityName }) => {
      await tellUser({ title: '支付成功', content: `您已成功报名-${activityName ?? ''}` })
      if (await page.whenOnTop()) await openPage(orderRecords)
    },
  })
}
