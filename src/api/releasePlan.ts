import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, RoomPlace } from './types'

/** What a plan holds in both of its shapes. */
export interface ReleasePlanFields {
  id: string
  enterpriseId: string
  company: string | null
  roomName: string | null
  article: string | null
  releaseNum: number | null
  releaseBy: string | null
  /** When the goods are to leave. */
  approveTime: string | null
  releaseReason: string | null
  image: ImageRef | null
  /** Shown at the gate, once the property office has approved. */
  sn: string | null
  /** The enterprise's decision: by whom, with which opinion, and when. */
  enterpriseUserName: string | null
  reason: string | null
  confirmTime: string | null
  /** The property office's decision: by whom, with which opinion, and when. */
  verifyBy: string | null
  content: string | null
  verifyTime: string | null
}

export interface ListedReleasePlan extends ReleasePlanFields {
  /** 0 待审核, 1 已确认, 2 已通过, 3 已拒绝. */
  approveStatus: number | string | null
  approveStatusName: string | null
}

export interface ReleasePlan extends ReleasePlanFields {
  /** The label of the state, not its code. */
  approveStatus: string | null
  verifyInfo?: string | null
}

interface NewReleasePlan extends RoomPlace {
  enterpriseId: string
  company: string
  phone: string
  releaseBy: string
  article: string
  releaseNum: number
  approveTime: string
  releaseReason: string
  image: ImageRef
  /** How many levels of the place were chosen. */
  pickFlag: number
  fileLength: number
  enterpriseName?: string
  /** The names of the place, run together. */
  remark?: string
}

type PlanQuery = PageQuery & { enterpriseId: string }

export const create = post<NewReleasePlan>('/release/plan/create')
export const list = post<PlanQuery & { approveStatus?: number }, PageResult<ListedReleasePlan>>('/release/plan/list')
export const ownerList = get<PlanQuery, PageResult<ListedReleasePlan>>('/release/plan/ownerList')
export const infoById = get<{ id: string }, ReleasePlan | null>(
  ({ id }) => `/release/plan/info/${encodeURIComponent(id)}`,
)
/** `verifyStatus` 1 通过, 0 拒绝. */
export const verify = post<{ id: string; verifyStatus: number; verifyInfo: string }>('/release/plan/verify')
