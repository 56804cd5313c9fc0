import type { MallOrder } from '@/api/shopOrder'
import { openPage } from '@/platform'

/** Opens the page on which the user asks for a refund of the order, with or without returning the goods. */
export const claim = (order: MallOrder) =>
  openPage('/pages/special-mall/after-sales/after-sales-select', { send: { channe_after_sales_select: order } })
