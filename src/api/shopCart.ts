import { post, type PageQuery, type PageResult } from '@/util/request'

/** Without a page it serves for the count alone. */
export const findCart = post<Partial<PageQuery>, PageResult<unknown>>('/shopCart/findCart')
export const addCart = post<{ skuSn: string; buyCount: number }>('/shopCart/addCart')
/** The `skuSn` of each chosen line. */
export const deleteCart = post<string[]>('/shopCart/deleteCart')
