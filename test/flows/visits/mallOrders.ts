/*
 * Opens the mall's checkout, order, after-sales and evaluation pages. Small helpers look up an
 * order, a service request or an order item in a given state, and the visits wrap the result in
 * the key and shape for their page. Every call of a helper makes a new request, so nothing is
 * shared between visits.
 */
import * as shopAfterSale from '@/api/shopAfterSale'
import * as shopGoods from '@/api/shopGoods'
import * as shopOrder from '@/api/shopOrder'
import { first, firstPage, visits } from '../visit'

/**
 * The status is filtered by the backend; fits then narrows the returned rows and may be left out.
 */
const orderIn = (orderStatus: number, fits?: (order: shopOrder.MallOrder) => unknown) =>
  first(shopOrder.findList({ ...firstPage, orderStatus }), fits)
/**
 * Unlike orderIn, this asks for a page without a status and picks the row here, so the wanted
 * request has to be on that page.
 */
const requestIn = (status: number) => first(shopAfterSale.findList(firstPage), row => row.serviceStatus === status)
const line = (evaluateStatus: number) =>
  first(shopOrder.findOrderItemList({ ...firstPage, keyword: '', evaluateStatus }))

/**
 * Builds cart lines from an order in status 4 with exactly two items. It loads the product of the
 * first item and takes at most two of its SKUs with buyCount 2 each, so a product with three SKUs
 * gives two lines and four units.
 */
async function purchase() {
  const { orderItems } = await orderIn(4, order => order.orderItems?.length === 2)
  const { data } = await shopGoods.findById({ modelId: orderItems![0].goodsId })
  return { 'channe_shopping-cart_fillorder': data!.skuList!.slice(0, 2).map(sku => ({ ...sku, buyCount: 2 })) }
}

export default visits({
  '/pages/special-mall/shopping-cart/fillorder': [
    { send: purchase },
    { send: purchase, taps: ['优惠券'], sees: '优惠券详情' },
  ],
  '/pages/special-mall/shopping-cart/pay-order': {
    send: async () => ({ 'channe_shopping-cart_payOrder': { form: await orderIn(0), fromPage: 2 } }),
    sees: '收银台',
  },
  '/pages/special-mall/order/records': [{}, { query: { index: 4 } }],
  '/pages/special-mall/order/detail': [3, 5].map(status => ({
    send: async () => ({ channe_mall_order_detail: await orderIn(status) }),
    sees: '商品总价',
  })),
  '/pages/special-mall/after-sales/records': [{}, { taps: ['申请记录'] }],
  '/pages/special-mall/after-sales/after-sales-select': {
    send: async () => ({ channe_after_sales_select: await orderIn(3) }),
  },
  '/pages/special-mall/after-sales/after-sales-detail': {
    send: async () => {
      const { id, totalPrice } = await orderIn(3)
      return {
        channe_after_sales_todetail: { serviceType: 1, orderId: id, applyRefundPrice: totalPrice, reason: '质量问题' },
      }
    },
  },
  '/pages/special-mall/after-sales/apply-detail': {
    send: async () => ({ channe_after_sales_apply_detail: await requestIn(5) }),
    sees: '再次申请',
  },
  '/pages/special-mall/after-sales/after-sales-detail-express': {
    send: async () => ({ channe_after_sales_express: await requestIn(2) }),
  },
  '/pages/special-mall/evaluation/records': [{}, { taps: ['已评价'] }],
  '/pages/special-mall/evaluation/release-evaluation': {
    send: async () => ({ 'channe_shopping-cart_release_evaluation': { data: await line(0) } }),
  },
  '/pages/special-mall/evaluation/shop-evaluation': {
    // Only goodsDetail is looked up. The tab counts are fixed and add up: 3 + 1 + 1 gives the 5 of
    // the first tab.
    send: async () => ({
      channe_evaluation_shop_evaluation: {
        goodsDetail: (await line(1)).goodsId,
        evaStatusList: [
          { name: '全部', type: '', num: 5, checked: true },
          { name: '好评', type: '1', num: 3, checked: false },
          { name: '中评', type: 2, num: 1, checked: false },
          { name: '差评', type: 3, num: 1, checked: false },
        ],
      },
    }),
    sees: '商家回复',
  },
})
