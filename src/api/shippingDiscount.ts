import { get, post, type PageQuery } from '@/util/request'

export const addApply = post<object>('/shippingDiscount/save')
export const findPageListById = post<PageQuery>('/shippingDiscount/findPageListById')
export const findById = get<{ id: string }>('/shippingDiscount/findById')
export const list = post<object>('/shippingDiscount/findPageList')
