import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

export interface GoodsRow {
  id: string
  goodsName: string
  sellingPoint: string | null
  unit: string | null
  price: string
  /** The price before the reduction. */
  tagPrice?: string | null
  /** The share of good reviews, such as "98%". */
  grade?: string | null
  mediaList: MediaList
}

export interface GoodsSku {
  id: string
  goodsId: string
  /** Identifies the SKU in cart lines, order lines and coupon look-ups. */
  skuSn: string
  price: string
  /** How many pieces are in stock. */
  quantity: number
  /**
   * The options of this SKU, such as its colour: JSON text of a list of `{ specValue }`, in the order of
   * `MallGoods.params`.
   */
  specList: string | null
  /** The options of `specList` as JSON text of a plain list, such as `["红", "XL"]`. */
  simpleSpecs: string | null
  mediaList: MediaList
}

export interface MallGoods extends GoodsRow {
  /** HTML. */
  intro: string | null
  /**
   * What the buyer can choose, such as colour and size: JSON text of a list of `{ name, spec_values: [{ value }] }`.
   */
  params: string | null
  skuList: GoodsSku[] | null
  /** The most pieces of these goods that one order may contain; 0 or null for no limit. */
  buyLimit: number | null
  /** Despite its name, 1 means that the goods are no longer on sale. */
  valid: number | null
  goodCount: number | null
  midCount: number | null
  badCount: number | null
}

export const findById = get<{ modelId: string }, MallGoods>('/shopGoods/findById')
/** `keyword`: a category id or a search text. */
export const findPageList = post<PageQuery & { keyword?: string }, PageResult<GoodsRow>>('/shopGoods/findPageList')
