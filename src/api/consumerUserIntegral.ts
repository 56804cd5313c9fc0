import { post, type ListResult, type PageQuery } from '@/util/request'
import type { IntegralRecord } from './types'

interface PointRecord {
  id: string
  /** 1 sign-in to the app, 2 daily sign-in, 3 daily activity. */
  integralType: number
  integral: number
  createTime: string
}

/** Answers the points granted. */
export const addIntegral = post<IntegralRecord, number>('/consumerUserIntegral/addByCondition')
/** `sum`: the points the user has now. */
export const getRewardRecords = post<
  PageQuery & { phone: string; tenantId: string; areaId: string },
  ListResult<PointRecord> & { sum: number }
>('/consumerUserIntegral/pageSum')
