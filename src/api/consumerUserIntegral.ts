import { post, type ListResult, type PageQuery } from '@/util/request'
import type { IntegralRecord } from './types'

interface PointRecord {
  id: string
  /** What the user got the points for: 1 signing in to the app, 2 the daily check-in (签到), 3 opening the app (日活跃度). */
  integralType: number
  integral: number
  createTime: string
}

/**
 * Asks the backend to grant the user the points for one `integralType`. Answers how many it has granted: 0 if the user
 * has already got points of this type today.
 */
export const addIntegral = post<IntegralRecord, number>('/consumerUserIntegral/addByCondition')
/** `sum` is the number of points that the user has now. */
export const getRewardRecords = post<
  PageQuery & { phone: string; tenantId: string; areaId: string },
  ListResult<PointRecord> & { sum: number }
>('/consumerUserIntegral/pageSum')
