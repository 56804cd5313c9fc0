import * as shopOrder from '@/api/shopOrder'
import type { ModalOptions } from '@/common/modal'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { openPage, pause, toast, usePage } from '@/platform'
import { countOrders } from './countOrders'
import type { OrderAction } from './orderRules'

type Order = shopOrder.MallOrder

function review(order: Order) {
  if (order.orderItems?.length === 1) {
    return openPage('/pages/special-mall/evaluation/release-evaluation', {
      send: { 'channe_shopping-cart_release_evaluation': { data: order.orderItems[0], forPage: 0 } },
    })
  }
  return openPage('/pages/special-mall/evaluation/records', {
    send: { channe_evaluation_records: { data: order, forPage: 1 } },
  })
}

export const claim = (order: Order) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })

/** What the buttons of an order do; `reload` loads the list anew. */
export function useOrderActions(reload: () => unknown): Record<OrderAction, (order: Order) => unknown> {
  const page = usePage()

  const step = (operation: typeof shopOrder.cancel, confirm: ModalOptions, done: (order: Order) => unknown) =>
    useSubmit((order: Order) => operation({ modelId: order.id }), {
      confirm,
      done: (_, order) => {
        countOrders()
        return done(order)
      },
    }).choose

  const tellAndReload = (text: string) => () => {
    toast(text, { icon: 'success' })
    void reload()
  }

  async function goOnToReview(order: Order) {
    toast('收货成功,正在前往评价')
    await pause(2000)
    if (page.isOnTop()) void review(order)
    void reload()
  }

  const pay = (form: Order) =>
    openPage('/pages/special-mall/shopping-cart/pay-order', {
      send: { 'channe_shopping-cart_payOrder': { form, fromPage: 2 } },
      on: {
        shoppingCartPayOrder: ({ flag }) => {
          if (flag !== 'pay-success') return
          countOrders()
          void page.replace('/pages/special-mall/shopping-cart/pay-success', {}, 200)
        },
      },
    })

  return {
    取消订单: step(shopOrder.cancel, { title: '取消', content: '您确定要取消该订单吗' }, tellAndReload('取消成功')),
    发布评价: review,
    申请售后: claim,
    确认收货: step(shopOrder.complete, { title: '请确认您已收到货', content: '收到货后,钱款将打给商家' }, goOnToReview),
    删除订单: step(
      shopOrder.removeOrder,
      { title: '删除订单', content: '您确定要删除该订单吗' },
      tellAndReload('删除成功'),
    ),
    立即付款: pay,
  }
}
