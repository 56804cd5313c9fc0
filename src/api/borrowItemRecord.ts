import { post, type PageQuery } from '@/util/request'

/** Answers the id of the record. */
export const save = post<{ enterpriseId: string; phone: string; itemName: string; deposit: number | string }, string>(
  '/borrowItemRecord/save',
)
export const findPageList = post<PageQuery & { areaId: string; keyword: string }>('/borrowItemRecord/findPageList')
export const cancel = post<{ id: string; status: number; userName: string }>('/borrowItemRecord/cancel')
