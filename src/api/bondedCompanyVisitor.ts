import { get, post, type PageQuery } from '@/util/request'

export interface VisitorInvite {
  guestName: string
  guestTelephone: string
  imageUrl: string
  visitDate: string
  visitTime: string
  reason: string
  note: string
  guestFromType: number
  type: number
}

export interface VisitCheck {
  /** 2 passes, 3 refuses. */
  checkStatus: number
  checkNote?: string
  ids: string[]
}

export const getApplyList = post<PageQuery & { time: number }>('/bondedCompanyVisitor/getApplyList')
export const saveApply = post<{ begTime: string; guestFromType: number; type: number }>('/bondedCompanyVisitor/apply')
export const cancelApply = post<{ sysId: string }>('/bondedCompanyVisitor/cancelApply')
export const getCheckList = post<PageQuery>('/bondedCompanyVisitor/getCheckList')
export const check = post<VisitCheck>('/bondedCompanyVisitor/check')
export const invite = post<VisitorInvite>('/bondedCompanyVisitor/invite')
/** `visitStatus` 1 not yet visited, 2 visited, 4 expired. */
export const getVisitorList = post<PageQuery & { visitStatus: number }>('/bondedCompanyVisitor/getVisitorList')
export const companyEmployeeCancel = post<{ sysId: string }>('/bondedCompanyVisitor/cancel')
export const getSummary = get<void, { unauditedNum: number }>('/bondedCompanyVisitor/getSummary')
