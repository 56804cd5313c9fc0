import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ItemShareInfo } from './itemShareInfo'
import type { ItemUserInfo } from './itemUserInfo'
import type { ImageRef, Stored } from './types'

/** Typed as text, stored as either; empty text until it is given. */
type Figure = string | number

/** What the applicant tells about the project. Amounts are in ten thousand yuan. */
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
  /** Percentages of Hong Kong, the mainland and others, joined by ",". */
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
  /** Years. */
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
  /** 1 once it has been submitted. */
  isFinish: number
}

export type ItemInfo = Stored<Partial<ItemFields> & Incubator & Review>

export interface Application {
  itemInfo?: ItemInfo | null
  itemUserInfo?: ItemUserInfo[] | null
  itemShareInfo?: ItemShareInfo[] | null
}

/** Changes the application that `id` names, or begins one; answers its id. */
export const save = post<ItemFields & Incubator & { id?: string }, string>('/settleInApply/save')
export const findPageList = post<PageQuery & { isFinish: number }, PageResult<ItemInfo>>('/settleInApply/findPageList')
export const getAllInfo = get<{ enterpriseId: string }, Application | null>('/settleInApply/getAllInfo')
