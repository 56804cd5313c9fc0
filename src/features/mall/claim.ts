import type { MallOrder } from '@/api/shopOrder'
import { openPage } from '@/platform'

/** Opens the page on which the user chooses which goods of the order to return or have refunded. */
export const claim = (order: MallOrder) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })
