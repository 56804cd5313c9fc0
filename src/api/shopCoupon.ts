import { get, post, type PageQuery } from '@/util/request'
import type { OrderContent, OrderItem } from './shopOrder'

export const findList4App = get<PageQuery>('/shopCoupon/findList4App')
export const findListBySkuId = get<{ skuId: string }>('/shopCoupon/findListBySkuId')
/** For the whole order. */
export const findCommon4App = post<{ orderItems: OrderItem[] }>('/shopCoupon/findCommon4App')
/** For each line of the order. */
export const findAppoint4App = post<OrderContent>('/shopCoupon/findAppoint4App')
export const findReceived4App = post<object>('/shopCoupon/findReceived4App')
