import { get, post, type PageQuery } from '@/util/request'

export const addOrder = post<object>('/smartWorkOrder/addOrder')
/** `orderType` 1: incident reports. */
export const list = post<PageQuery & { processStatus?: string; orderType?: number }>('/smartWorkOrder/list')
export const getOrderInfo = get<{ id: string }>('/smartWorkOrder/getOrderInfo')
export const evaluateOrder = post<{ id: string; score: number; evaluate: string }>('/smartWorkOrder/evaluateOrder')
