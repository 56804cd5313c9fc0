import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { BondedItem } from './bondedItem'

export interface BondedVisitor {
  sysId: string
  /** "1" the visitor has applied for the visit, "2" the company has invited the visitor. */
  type: string
  guestName: string | null
  guestTelephone: string | null
  visitItemName: string | null
  hostName: string | null
  begTime: string | null
  endTime: string | null
  reason: string | null
  note: string | null
  imageUrl: string | null
  /** "1" waiting, "2" approved, "3" refused, "4" revoked by the company, "5" cancelled by the visitor. */
  checkStatus: string
  /** Why the visit was refused. */
  checkNote: string | null
  /**
   * "1" the visitor has not come yet, "2" or "3" the visitor has come (the app treats both alike), "4" the visitor did
   * not come in time.
   */
  visitStatus: string
  createTime: string | null
}

/** The fields that a visitor's application and a company's invitation have in common. */
export interface VisitFields extends BondedItem {
  guestName: string
  guestTelephone: string
  reason: string
  note: string
  imageUrl: string
  fileLength: number
}

interface VisitorApplication extends VisitFields {
  hostName: string
  hostTelephone: string
  hostId: string
  dateTime: string
  begTime: string
  guestFromType: 2
  type: 1
}

interface VisitorInvite extends VisitFields {
  /** `begTime` and `endTime`, joined by "~". */
  visitDate: string
  /** The first day of the visit, without a time. */
  begTime: string
  /** The last day of the visit, without a time. */
  endTime: string
  visitTime: ''
  guestFromType: 2
  type: 2
}

interface VisitCheck {
  /** 2 approves the visits, 3 refuses them. */
  checkStatus: 2 | 3
  checkNote?: string
  ids: string[]
}

type Visitors = PageResult<BondedVisitor>

export const getApplyList = post<PageQuery & { time: number }, Visitors>('/bondedCompanyVisitor/getApplyList')
export const saveApply = post<VisitorApplication>('/bondedCompanyVisitor/apply')
export const cancelApply = post<{ sysId: string }>('/bondedCompanyVisitor/cancelApply')
export const getCheckList = post<PageQuery, Visitors>('/bondedCompanyVisitor/getCheckList')
export const check = post<VisitCheck>('/bondedCompanyVisitor/check')
export const invite = post<VisitorInvite>('/bondedCompanyVisitor/invite')
/** Lists the visits with this `visitStatus` (see `BondedVisitor`). 2 also lists those with "3". */
export const getVisitorList = post<PageQuery & { visitStatus: number }, Visitors>(
  '/bondedCompanyVisitor/getVisitorList',
)
export const companyEmployeeCancel = post<{ sysId: string }>('/bondedCompanyVisitor/cancel')
export const getSummary = get<void, { unauditedNum: number }>('/bondedCompanyVisitor/getSummary', {
  isBackground: true,
})
