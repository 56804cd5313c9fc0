/*
 * Routes under `/pages/special-around`. Titles may repeat, as 我的卡券 does, since `routesOf` builds
 * path and loader from the key alone. The key must therefore match a `.vue` file in that folder.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/special-around', {
  index: '周边',
  'consult/index': '我要咨询',
  'consult/records': '我的咨询',
  'consult/detail': '咨询详情',
  'service-menu/menu-one': '服务菜单',
  'provider/style-one': '美食',
  'provider/comment-page': '服务留言',
  'rental-cars/index': '租车',
  'mine/index': '我的',
  'mine/favorite': '收藏',
  'order/comment-detail': '评论详情',
  'order/settlement': '优惠券订单',
  'order/comment': '留言',
  'service-menu/menu-process': '菜单',
  'provider/records': '服务商列表',
  'provider/collection-records': '收藏列表',
  'provider/detail': '服务商详情',
  'coupon/index': { title: '我的卡券', still: true },
  'coupon/detail': '卡券详情',
  'coupon/verification': '我的卡券',
})
