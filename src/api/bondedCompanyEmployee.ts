import { get, post, type ListResult, type PageQuery, type PageResult } from '@/util/request'
import type { BondedItem } from './bondedItem'

/** What a company enters about a member of its staff. */
interface StaffFields {
  trueName: string
  telephone: string
  /** "0" ordinary staff, "1" the company's management, "2" staff of the company that runs the bonded zone. */
  userType: string
  /** "1" male, "2" female. */
  sex: string | null
  identityCode: string | null
  email?: string | null
  /**
   * The department's id. If the user types a department that is not in the list, the form holds the typed text here;
   * the saved record then has no id, only a `deptName`.
   */
  deptId: string | null
  deptName?: string | null
  note?: string | null
  /** The `itemCode` of each park (园区) to which this person belongs, joined by ",". */
  itemList?: string | null
  /** The stored path of the face photo. */
  userImage?: string | null
}

export interface BondedEmployee extends StaffFields, BondedItem {
  id: string
  companyId: string
  companyName: string
  /** The parks of the bonded zone that this person can choose in forms, say for a visit or a new member of staff. */
  items: BondedItem[] | null
  userName: string
  userCode: string
  /** "0" if the account is active: only then can this person open the home page of the bonded zone. */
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

/** The user's own staff record; null if the user has no role in the bonded zone. */
export const findByConsumer = get<void, BondedEmployee | null>('/bondedCompanyEmployee/findByConsumer')
export const findPageList = post<PageQuery & { keyword: string }, PageResult<BondedEmployee>>(
  '/bondedCompanyEmployee/findPageList',
)
export const saveByApp = post<StaffForm>('/bondedCompanyEmployee/saveByApp')
export const leaveOffice = get<{ userId: string }>('/bondedCompanyEmployee/leaveOffice')
export const companyDepartOptionList = post<{ companyId: string }, Department[] | null>(
  '/bondedCompanyEmployee/companyDepartOptionList',
)
/**
 * Finds the host of a visit: lists the people with the given name in the given park of the bonded zone. `telephone`
 * tells people with the same name apart.
 */
export const findListByItem = get<
  { itemCode: string; userName: string; telephone?: string },
  ListResult<{ id: string; telephone: string }>
>('/bondedCompanyEmployee/findListByItem')
