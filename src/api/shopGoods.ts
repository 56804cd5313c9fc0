import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

export interface GoodsRow {
  id: string
  goodsName: string
  sellingPoint: string
  unit: string
  price: string
  /** The price before the reduction. */
  tagPrice?: string
  /** The share of good reviews, as text. */
  grade?: string
  mediaList: { mediaUrl: string }[] | null
}

export interface GoodsSku {
  id: string
  goodsId: string
  /** The key of cart lines, order lines and coupon look-ups. */
  skuSn: string
  price: string
  /** In stock. */
  quantity: number
  /** JSON text of a list of `{ specValue }`, in the order of the goods' groups. */
  specList: string | null
  /** JSON text of the same values as plain texts. */
  simpleSpecs: string | null
  mediaList: MediaList
}

export const findById = get<{ modelId: string }>('/shopGoods/findById')
/** `keyword`: a category id or a search text. */
export const findPageList = post<PageQuery & { keyword?: string }, PageResult<GoodsRow>>('/shopGoods/findPageList')
