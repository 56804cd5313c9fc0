import { get, post, type ListResult, type PageQuery, type PageResult } from '@/util/request'
import type { BondedItem } from './bondedItem'

/** What a company says about one of its staff. */
interface StaffFields {
  trueName: string
  telephone: string
  /** "0" ordinary staff, "1" management, "2" the zone's operations. */
  userType: string
  /** "1" male, "2" female. */
  sex: string | null
  identityCode: string | null
  email?: string | null
  /** Empty for a department that the company has typed in. */
  deptId: string | null
  deptName?: string | null
  note?: string | null
  /** The codes of the parks they may enter, joined by ",". */
  itemList?: string | null
  /** The stored path of the face photo. */
  userImage?: string | null
}

export interface BondedEmployee extends StaffFields, BondedItem {
  id: string
  companyId: string
  companyName: string
  /** The parks they may act for. */
  items: BondedItem[] | null
  userName: string
  userCode: string
  /** "0" is active. */
  userStatus: string
}

export interface StaffForm extends StaffFields, Partial<Omit<BondedEmployee, keyof StaffFields>> {
  fileLength: number
  imageUrl: ''
  qrPay?: string
  isLimit?: string
  isSync?: number
  fromType?: number
}

export interface Department {
  sysId: string | number
  name: string
}

/** The user's own record, empty without a role in the zone. */
export const findByConsumer = get<void, BondedEmployee | null>('/bondedCompanyEmployee/findByConsumer')
export const findPageList = post<PageQuery & { keyword: string }, PageResult<BondedEmployee>>(
  '/bondedCompanyEmployee/findPageList',
)
export const saveByApp = post<StaffForm>('/bondedCompanyEmployee/saveByApp')
export const leaveOffice = get<{ userId: string }>('/bondedCompanyEmployee/leaveOffice')
export const companyDepartOptionList = post<{ companyId: string }, Department[] | null>(
  '/bondedCompanyEmployee/companyDepartOptionList',
)
/** Finds the host of a visit. */
export const findListByItem = get<
  { itemCode: string; userName: string; telephone?: string },
  ListResult<{ id: string; telephone: string }>
>('/bondedCompanyEmployee/findListByItem')
