import { get, post, type PageQuery } from '@/util/request'

export interface CarApplication {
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
  applyPersonNumber?: number | string
  applyUseTime: string
  preReturnTime: string
  isNeedDriver: string
  applyReason?: string
  applyAppendix: string
  fileLength?: number
}

export interface CarApplicationFilter {
  areaId: string
  reqSource: number
  applyType?: number
  applyStatus?: number | string
  enterpriseIds?: string
  phone?: string
  officialCarId?: string
  isUsingAndNot?: string
}

export interface CarDecision {
  /** 2 passes, 3 refuses. */
  applyStatus: number
  approveType?: string
  appType?: string
  officialCarId?: string
  carNumber?: string
  seatNumber?: number | string
  driver: string
  driverPhone: string
  note?: string
}

export const saveApply = post<CarApplication>('/officialCarApply/saveApply')
export const findApplyPageList = post<PageQuery & CarApplicationFilter>('/officialCarApply/findApplyPageList')
export const findById = get<{ modelId: string; approveType: number }>('/officialCarApply/findById')
export const saveApplyApprove = post<CarDecision>('/officialCarApply/saveApplyApprove')
export const applyReturnCarById = post<{
  id: string
  appraiseLevel: number
  appraiseNote: string
  returnAppendix: string
}>('/officialCarApply/applyReturnCarById')
export const saveContinuation = get<{ modelId: string }>('/officialCarApply/saveContinuation')
export const cancelApplyOfficialCar = get<{ modelId: string }>('/officialCarApply/cancelApplyOfficialCar')
export const findAppAuthorityMenu = get<object>('/officialCarApply/findAppAuthorityMenu')
