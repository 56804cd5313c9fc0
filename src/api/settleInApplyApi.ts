import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ItemShareInfo } from './itemShareInfo'
import type { ItemUserInfo } from './itemUserInfo'
import type { ImageRef, Stored } from './types'

/**
 * A number, such as an amount, a status or the id of a chosen option. It may also come as text; an empty text means
 * that no number was given.
 */
type Figure = string | number

/** The applicant's description of the project. Amounts are in ten thousand yuan. */
export interface ItemFields {
  itemName: string
  contactUserName: string
  contactUserPhone: string
  chargeUserName: string
  chargeUserPhone: string
  spaceType: Figure
  chargeUserLandline: string
  establishTime: string
  regCapital: Figure
  paidCapital: Figure
  /** The shares of capital from Hong Kong, the mainland and elsewhere: percentages, joined by ",". */
  regCapitalProp: string
  annualRevenue: Figure
  contactUserLandline: string
  mail: string
  qqNum: string
  wxNum?: string
  financingSituation: Figure
  financingAmount: Figure
  financingInstitution: string
  industryType: Figure
  enterpriseQualification: Figure
  patent: Figure
  softwareCopyright: Figure
  eventLevel: Figure
  award: string
  applicationArea: string
  spaceRequire: string
  /** For how many years the applicant wants the space. */
  applicationTime: Figure
  companyProfile: string
  note: string
  /** The picture of the business plan. */
  url: ImageRef | null
  fileLength: number
}

interface Incubator {
  enterpriseId: string
  enterpriseName: string | null
}

interface Review {
  /** 0 and 1 under review, 2 passed, 3 refused. */
  auditStatus: Figure
  auditNote: string
  createTime: string
  /** 1 once the applicant has submitted the application. */
  isFinish: number
}

export type ItemInfo = Stored<Partial<ItemFields> & Incubator & Review>

export interface Application {
  itemInfo?: ItemInfo | null
  itemUserInfo?: ItemUserInfo[] | null
  itemShareInfo?: ItemShareInfo[] | null
}

/** Changes the application with this `id`; without an `id`, starts a new one. Answers the application's id. */
export const save = post<ItemFields & Incubator & { id?: string }, string>('/settleInApply/save')
export const findPageList = post<PageQuery & { isFinish: number }, PageResult<ItemInfo>>('/settleInApply/findPageList')
export const getAllInfo = get<{ enterpriseId: string }, Application | null>('/settleInApply/getAllInfo')
