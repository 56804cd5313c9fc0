/*
 * Opens the mall's category, product, coupon and address pages. Products are addressed by ids
 * computed from their seed names, while the coupon and the address are fetched when their visit
 * runs.
 */
import * as shopAddress from '@/api/shopAddress'
import * as shopCoupon from '@/api/shopCoupon'
import { idOf } from '../../../sandbox/kit'
import { first, firstPage, visits } from '../visit'

/**
 * The index is part of the name: goods(7) sends the id of 'goods/7'.
 */
const goods = (index: number) => ({ 'channe_shopping-cart_detail': { id: idOf(`goods/${index}`) } })

export default visits({
  '/pages/special-mall/classification/index': { sees: '冲调饮品' },
  '/pages/special-mall/classification/search': { send: { channe_classification_search: '咖啡' } },
  '/pages/special-mall/classification/good-list': { send: { channe_mall_classification_good_list: '运动' } },
  '/pages/special-mall/shopping-cart/detail': [
    { send: goods(0) },
    { send: goods(0), taps: ['立即购买'], sees: '咖啡茶饮券' },
    { send: goods(7) },
    { send: goods(15) },
  ],
  '/pages/special-mall/shopping-cart/index': [{ taps: ['全选'] }, { taps: ['编辑', '全选'] }],
  '/pages/special-mall/discount/index': { sees: '有好券' },
  '/pages/special-mall/discount/detail': {
    // The reply's data is an object that holds the coupon list in appointCoupons. The list is
    // moved up into data, the shape that first searches, and becomes null if it is missing. From
    // it, a coupon with getType 2 is sent.
    send: async () => {
      const offers = shopCoupon.findList4App(firstPage)
      const appointed = offers.then(reply => ({ ...reply, data: reply.data?.appointCoupons ?? null }))
      return { channe_special_mall_discount: await first(appointed, ({ getType }) => getType === 2) }
    },
  },
  '/pages/special-mall/address/address-manage': [{}, { send: { 'channe_address_address-manage': 1 } }],
  '/pages/special-mall/address/add-address': [
    { taps: ['请选择所在地区'] },
    {
      send: async () => ({ 'channe_special-mall_address_add': await first(shopAddress.findAppList()) }),
      taps: ['地址粘贴板'],
    },
  ],
})
