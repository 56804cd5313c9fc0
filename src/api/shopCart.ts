import { post, type PageQuery, type PageResult } from '@/util/request'
import type { GoodsLine, OrderItem } from './shopOrder'

export interface CartItem extends GoodsLine, OrderItem {
  id: string
  buyCount: number
  mediaList: GoodsLine['mediaList']
  /** In stock. */
  quantity: number | null
  /** 1: no longer on sale. */
  valid: number | null
}

/** Without paging fields, it is called only for the number of lines. */
export const findCart = post<Partial<PageQuery>, PageResult<CartItem>>('/shopCart/findCart')
/** `buyCount` is the change, and may be negative. */
export const addCart = post<{ skuSn: string; buyCount: number }>('/shopCart/addCart')
/** The `skuSn` of each chosen line. */
export const deleteCart = post<string[]>('/shopCart/deleteCart')
