import type { ShopAddress } from '@/api/shopAddress'
import type { MallAfterSale } from '@/api/shopAfterSale'
import type { MallOrder, MallOrderItem, OrderItem } from '@/api/shopOrder'
import type { Yuan } from '@/api/types'

interface CashierRequest {
  form: MallOrder
  /** The page on which the user tapped to pay: 1 the order form, 2 a list of orders. */
  fromPage: 1 | 2
}

export interface ReviewFilter {
  name: string
  /** Which reviews to show: 1 good, 2 middling, 3 bad; empty for all. */
  type: number | string
  num: number | null | undefined
  checked: boolean
}

/**
 * The order for which the user requests a refund, with or without returning the goods. If the user repeats an earlier
 * request, this is the record of that request, but with the order's `id`.
 */
type ClaimedOrder = Pick<MallOrder, 'id' | 'orderItems'> & {
  orderStatus?: string | null
  totalPrice?: Yuan
  applyRefundPrice?: Yuan
}

interface AfterSaleChoice {
  serviceType: number
  orderId: string
  /** The highest refund allowed. */
  applyRefundPrice: Yuan
  reason: string
}

declare module '@/platform/messages' {
  interface PageMessages {
    'channe_shopping-cart_detail': { id: string }
    'channe_shopping-cart_fillorder': OrderItem[]
    /** The order form tells the cart that the goods which the cart has sent are ordered. */
    goodsOrdered: undefined
    /** The order form sends 1 to the list of addresses, so that a tap on an address there chooses it for the order. */
    'channe_address_address-manage': 1
    selectAdderss: ShopAddress
    'channe_shopping-cart_payOrder': CashierRequest
    shoppingCartPayOrder: { flag: 'pay-success' | 'pay-error' }
    channe_mall_order_detail: { id: string }

    'channe_shopping-cart_release_evaluation': { data: MallOrderItem }
    channe_evaluation_records: { data: MallOrder }
    /** `goodsDetail`: the id of the goods. */
    channe_evaluation_shop_evaluation: { goodsDetail: string; evaStatusList: ReviewFilter[] }

    channe_after_sales_select: ClaimedOrder
    channe_after_sales_todetail: AfterSaleChoice
    afterSales: { flag: 'pay-success' }
    channe_after_sales_apply_detail: MallAfterSale
    channe_after_sales_express: MallAfterSale
  }

  interface AppEvents {
    /** The user has sent goods back: the page of returns and refunds shows the tab with this index. */
    channeSpecialMallAfterSales: number
    /** The user has reviewed goods that they had bought: the `id` of the `MallOrderItem`. */
    reviewedOrderItem: string
    /** The user has requested a refund for the order with this id, with or without returning the goods. */
    claimedOrder: string
  }
}
