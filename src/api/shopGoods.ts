import { get, post, type PageQuery, type PageResult } from '@/util/request'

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

export const findById = get<{ modelId: string }>('/shopGoods/findById')
/** `keyword`: a category id or a search text. */
export const findPageList = post<PageQuery & { keyword?: string }, PageResult<GoodsRow>>('/shopGoods/findPageList')
