import { post, type ListResult, type PageQuery } from '@/util/request'
import type { IntegralRecord } from './types'

/** answers the points granted */
export const addIntegral = post<IntegralRecord, number>('/consumerUserIntegral/addByCondition')
/** `sum`: the points the user has now */
export const getRewardRecords = post<PageQuery & { phone: string; tenantId: string; areaId: string },
  ListResult<unknown> & { sum: number }>('/consumerUserIntegral/pageSum')
