import { post, type PageQuery, type PageResult } from '@/util/request'
import type { GoodsLine, OrderItem } from './shopOrder'

export interface CartItem extends GoodsLine, OrderItem {
  id: string
  buyCount: number
  mediaList: GoodsLine['mediaList']
  /** How many pieces are in stock. */
  quantity: number | null
  /** Despite its name, 1 means that the goods are no longer on sale. */
  valid: number | null
}

/** Called without paging fields if only `total` is needed: how many different articles the cart holds. */
export const findCart = post<Partial<PageQuery>, PageResult<CartItem>>('/shopCart/findCart')
/** `buyCount` is the number of pieces to add; a negative one takes pieces out. */
export const addCart = post<{ skuSn: string; buyCount: number }>('/shopCart/addCart')
/** Removes the lines with these `skuSn` from the cart. */
export const deleteCart = post<string[]>('/shopCart/deleteCart')
