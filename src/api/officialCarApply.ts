import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { OfficialCarOption } from './officialCar'
import type { ImageRef, Stored } from './types'

interface CarApplication {
  userId: string
  applyUserName: string
  applyUserPhone: string
  applyEnterpriseId: string
  applyEnterpriseName: string
  departmentName: string
  useCarUserName: string
  useCarUserPhone: string
  startingPlace: string
  destination: string
  applyPersonNumber: number | string
  applyUseTime: string
  preReturnTime: string
  /** 1 需要, 2 不需要; sent as text, read back as a number. */
  isNeedDriver: number | string
  applyReason: string
  applyAppendix: ImageRef
  fileLength: number
}

interface CarReturn {
  appraiseLevel: number
  appraiseNote: string
  returnAppendix: ImageRef
}

interface Course {
  applyTime: string
  applyStatus: number
  /** The approver's remark. The app sends it in this field, but the backend returns it in `approveApplyNote`. */
  note: string
  approveApplyNote: string
  approveReturnNote: string
  isContinuation: number
  continuationTime: string
  /** 0 if the user cannot return the car, for example because they have returned it already. */
  isCanReturnApply: number
  returnTime: string
}

export type OfficialCarApply = Stored<CarApplication & OfficialCarOption & CarReturn & Course>

interface CarApplicationFilter {
  areaId: string
  /** 1 lists the applications of one enterprise (`enterpriseIds`), 2 those for one car (`officialCarId`). */
  reqSource: number
  /** 1 for the approver's list; all other lists leave it out. */
  applyType?: number
  applyStatus?: number | string
  enterpriseIds?: string
  phone?: string
  officialCarId?: string
  isUsingAndNot?: string
}

export const saveApply = post<CarApplication>('/officialCarApply/saveApply')
export const findApplyPageList = post<PageQuery & CarApplicationFilter, PageResult<OfficialCarApply>>(
  '/officialCarApply/findApplyPageList',
)
export const findById = get<{ modelId: string; approveType: number }, OfficialCarApply | null>(
  '/officialCarApply/findById',
)
/** Sends the approver's decision with the whole application: `applyStatus` 2 approves it, 3 refuses it. */
export const saveApplyApprove = post<OfficialCarApply & { approveType?: string; appType?: string }>(
  '/officialCarApply/saveApplyApprove',
)
export const applyReturnCarById = post<CarReturn & { id: string }>('/officialCarApply/applyReturnCarById')
export const saveContinuation = get<{ modelId: string }>('/officialCarApply/saveContinuation')
export const cancelApplyOfficialCar = get<{ modelId: string }>('/officialCarApply/cancelApplyOfficialCar')
export const findAppAuthorityMenu = get<object>('/officialCarApply/findAppAuthorityMenu')
