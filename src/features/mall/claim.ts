import type { MallOrder } from '@/api/shopOrder'
import { openPage } from '@/platform'

/** From an order to the choice of what is to be made good. */
export const claim = (order: MallOrder) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })
