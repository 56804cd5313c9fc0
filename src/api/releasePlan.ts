import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, RoomPlace } from './types'

/** A plan to take goods out of the park, with the fields that both the lists and `infoById` return. */
export interface ReleasePlanFields {
  id: string
  enterpriseId: string
  company: string | null
  buildingName: string | null
  floorName: string | null
  roomName: string | null
  article: string | null
  releaseNum: number | null
  releaseBy: string | null
  /** When the goods are to leave. */
  approveTime: string | null
  releaseReason: string | null
  image: ImageRef | null
  /** The text of the QR code to show at the gate. Null until the property office has approved. */
  sn: string | null
  /** The name of the person who approved or refused the plan on behalf of the enterprise. */
  enterpriseUserName: string | null
  /** The reason that the enterprise gave for its decision. */
  reason: string | null
  /** When the enterprise decided. */
  confirmTime: string | null
  /** The name of the person who approved or refused the plan on behalf of the property office. */
  verifyBy: string | null
  /** The reason that the property office gave for its decision. */
  content: string | null
  /** When the property office decided. */
  verifyTime: string | null
}

export interface ListedReleasePlan extends ReleasePlanFields {
  /** 0 待审核, 1 已确认 (approved by the enterprise), 2 已通过 (approved by the property office, too), 3 已拒绝. */
  approveStatus: number | string | null
  approveStatusName: string | null
}

export interface ReleasePlan extends ReleasePlanFields {
  /** The status in words, such as 待审核. In `ListedReleasePlan`, this field holds the status as a number. */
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
  /** How exactly the place was chosen: 1 only the building, 2 building and floor, 3 building, floor and room. */
  pickFlag: number
  fileLength: number
  enterpriseName?: string
  /** The names of building, floor and room, as one text. */
  remark?: string
}

type PlanQuery = PageQuery & { enterpriseId: string }

export const create = post<NewReleasePlan>('/release/plan/create')
export const list = post<PlanQuery & { approveStatus?: number }, PageResult<ListedReleasePlan>>('/release/plan/list')
export const ownerList = get<PlanQuery, PageResult<ListedReleasePlan>>('/release/plan/ownerList')
export const infoById = get<{ id: string }, ReleasePlan | null>(
  ({ id }) => `/release/plan/info/${encodeURIComponent(id)}`,
)
/** Approves or refuses a plan on behalf of the enterprise, not of the property office. `verifyStatus`: 1 通过, 0 拒绝. */
export const verify = post<{ id: string; verifyStatus: number; verifyInfo: string }>('/release/plan/verify')
