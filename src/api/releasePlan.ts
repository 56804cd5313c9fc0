import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

export interface ReleasePlan {
  company: string
  releaseBy: string
  article: string
  releaseNum: number | string
  approveTime: string
  pickFlag: unknown
  releaseReason: string
  image: ImageRef
  enterpriseId: string
  phone: string
}

export const create = post<ReleasePlan>('/release/plan/create')
export const list = post<PageQuery & { enterpriseId: string; approveStatus?: number }>('/release/plan/list')
export const ownerList = get<PageQuery & { enterpriseId: string }>('/release/plan/ownerList')
export const infoById = get<{ id: string }>(({ id }) => `/release/plan/info/${encodeURIComponent(id)}`)
/** `verifyStatus` 1 通过, 0 拒绝. */
export const verify = post<{ id: string; verifyStatus: number; verifyInfo: string }>('/release/plan/verify')
