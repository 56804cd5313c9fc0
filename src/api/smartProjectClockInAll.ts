import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { userPhone: string }>('/smartProjectClockInAll/findPageList')
export const findCollectionMonthByApp = get<{ yearMonth: string }>('/smartProjectClockInAll/findCollectionMonthByApp')
export const findCollectionDayByApp = get<{ dayDate: string }>('/smartProjectClockInAll/findCollectionDayByApp')
