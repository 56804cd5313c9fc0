import { get, post, type PageQuery } from '@/util/request'

export const findById = get<{ modelId: string }>('/shopGoods/findById')
/** `keyword`: a category id or a search text */
export const findPageList = post<PageQuery & { keyword: string }>('/shopGoods/findPageList')
