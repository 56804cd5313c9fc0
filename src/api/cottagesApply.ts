import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, Stored } from './types'

export interface CheckInUser {
  contactsName: string
  contactsPhone: string
}

interface Stay {
  areaId: string
  applyEnterpriseId: string
  applyEnterpriseName: string
  applyUserName: string
  applyUserPhone: string
  hotelId: string
  hotelName: string
  roomModelId: string
  roomModelName: string
  /** Always 1; the number of rooms is `roomCount`. */
  roomNum: number
  roomCount: number
  checkInCount: number
  startTime: string
  endTime: string
  note: string
  appendix: ImageRef
}

interface Verdict {
  /** 1 审批中, 2 已通过, 3 已拒绝. */
  verifyStatus: number
  verifyNote: string
}

interface Rating {
  /** How many stars the applicant gives, 1 to 5. */
  appraiseLevel: number
  appraiseNote: string
}

export type CottagesApply = Stored<Stay & Verdict & Rating & { applyTime: string; isAppraise: number }>

export const save = post<Stay & { checkInUserList: CheckInUser[] }>('/cottagesApply/save')
export const pageListAPP = post<
  PageQuery & { areaId: string; applyEnterpriseId: string; reqSelf?: number },
  PageResult<CottagesApply>
>('/cottagesApply/pageListAPP')
export const findById = get<
  { modelId: string },
  { cottagesApply: CottagesApply | null; userList: CheckInUser[] | null } | null
>('/cottagesApply/findById')
export const saveApplyApprove = post<Verdict & { id: string }>('/cottagesApply/saveApplyApprove')
export const saveAppraise = post<Rating & { id: string }>('/cottagesApply/saveAppraise')
