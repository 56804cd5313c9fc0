import type { MallOrder } from '@/api/shopOrder'
import { openPage } from '@/platform'

/** Opens the page on which the user chooses between returning the order's goods and only having them refunded. */
export const claim = (order: MallOrder) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })
