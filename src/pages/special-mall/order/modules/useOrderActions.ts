/*
 * Connects the buttons of a mall order with the backend calls and pages behind them, for a list of
 * orders that the caller owns. Cancelling, confirming receipt and deleting go through `step`,
 * which submits the order's id, then refreshes the order counts and changes the card without
 * loading the list again. Paying and reviewing happen on other pages, which report back by an
 * event: a payment replaces the current page, a review marks the item in the list.
 */
import * as shopOrder from '@/api/shopOrder'
import type { SubmitOptions } from '@/components/submit-form/submitOptions'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { claim, showClaims, type OrderList } from '@/features/mall/claim'
import { countOrders } from '@/features/mall/countOrders'
import type { OrderAction } from '@/features/mall/orderRules'
import { onAppEvent, openPage, pause, usePage } from '@/platform'

type Order = shopOrder.MallOrder

/**
 * With a single item there is nothing to pick, so its review form opens directly. Otherwise, also
 * if the items are missing, the whole order goes to the page of records.
 */
function review(order: Order) {
  if (order.orderItems?.length === 1) {
    return openPage('/pages/special-mall/evaluation/release-evaluation', {
      send: { 'channe_shopping-cart_release_evaluation': { data: order.orderItems[0] } },
    })
  }
  return openPage('/pages/special-mall/evaluation/records', {
    send: { channe_evaluation_records: { data: order } },
  })
}

/**
 * For each button of a mall order, what a tap on it does. `mayCancel` asks a user who may already have paid for the
 * order whether to cancel it all the same.
 */
export function useOrderActions(
  orders: OrderList & { remove: (order: Order) => void },
  mayCancel: (order: Order) => Promise<boolean>,
): Record<OrderAction, (order: Order) => unknown> {
  const page = usePage()
  showClaims(orders)
  // Show the review at once: until the list has loaded again, it would offer 发布评价.
  onAppEvent('reviewedOrderItem', id => {
    // The event carries only an item's id, so look for the order that contains it. The order may
    // not be among the loaded rows; then nothing changes.
    const order = orders.rows.find(({ orderItems }) => orderItems?.some(item => item.id === id))
    const orderItems = order?.orderItems?.map(item => (item.id === id ? { ...item, evaluateStatus: 1 } : item))
    if (order) orders.update(order, { orderItems })
  })

  /** `change` shows the result on the order's card at once. */
  const step = (
    operation: typeof shopOrder.cancel,
    change: (order: Order) => void,
    options: SubmitOptions<unknown, Order>,
  ) =>
    useSubmit((order: Order) => operation({ modelId: order.id }), {
      ...options,
      // Stands after `...options`, so that a `done` passed in `options` cannot displace these two
      // steps.
      done: (_, order) => {
        void countOrders()
        change(order)
      },
    }).choose
  // Makes a `change` for `step`: `become('5')` sets the status of a cancelled order to '5' in the
  // list and leaves its other fields to `update`.
  const become = (orderStatus: string) => (order: Order) => orders.update(order, { orderStatus })

  async function goOnToReview(_reply: unknown, order: Order) {
    // Leaves time to read the success message, which announces the review. The user may go to
    // another page meanwhile, so the check has to come after the pause.
    await pause(2000)
    if (page.isOnTop()) await review(order)
  }

  const pay = (form: Order) =>
    openPage('/pages/special-mall/shopping-cart/pay-order', {
      send: { 'channe_shopping-cart_payOrder': { form, fromPage: 2 } },
      on: {
        shoppingCartPayOrder: ({ flag }) => {
          // Any other outcome leaves the user on this page, with the order unchanged.
          if (flag !== 'pay-success') return
          void countOrders()
          void page.replace('/pages/special-mall/shopping-cart/pay-success', {}, 200)
        },
      },
    })

  return {
    取消订单: step(shopOrder.cancel, become('5'), {
      confirm: { title: '取消', content: '您确定要取消该订单吗' },
      ask: mayCancel,
      success: '取消成功',
    }),
    发布评价: review,
    申请售后: claim,
    确认收货: step(shopOrder.complete, become('4'), {
      confirm: { title: '请确认您已收到货', content: '收到货后,钱款将打给商家' },
      success: '收货成功,正在前往评价',
      end: goOnToReview,
    }),
    删除订单: step(shopOrder.removeOrder, orders.remove, {
      confirm: { title: '删除订单', content: '您确定要删除该订单吗' },
      success: '删除成功',
    }),
    立即付款: pay,
  }
}
