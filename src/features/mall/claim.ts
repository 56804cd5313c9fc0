import type { MallOrder } from '@/api/shopOrder'
import { onAppEvent, openPage } from '@/platform'

/** Opens the page on which the user asks for a refund of the order, with or without returning the goods. */
export const claim = (order: MallOrder) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })

export interface OrderList {
  rows: readonly MallOrder[]
  update: (order: MallOrder, change: Partial<MallOrder>) => void
}

/**
 * Shows a requested refund in a list of orders at once: until the list has loaded again, it would offer 申请售后. Call it
 * in the `setup` of the list.
 */
export const showClaims = (orders: OrderList) =>
  onAppEvent('claimedOrder', id => {
    const order = orders.rows.find(row => row.id === id)
    if (order) orders.update(order, { afterSaleStatus: 1 })
  })
