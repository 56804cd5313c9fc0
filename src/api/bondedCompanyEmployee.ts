import { get, post, type ListResult, type PageQuery } from '@/util/request'

export interface BondedEmployee {
  companyId: string
  companyName: string
  items: { itemCode: string; itemName: string }[]
  itemCode: string
  itemName: string
  trueName: string
  telephone: string
  userCode: string
  /** "0", "1" or "2". */
  userType: string
  /** "0" is active. */
  userStatus: string
}

export interface StaffForm {
  id?: string
  trueName: string
  telephone: string
  sex: number | string
  userType: string
  imageUrl: string
  identityCode: string
  deptId: string
  deptName: string
}

/** The user's own record, empty without a role in the zone. */
export const findByConsumer = get<void, BondedEmployee | null>('/bondedCompanyEmployee/findByConsumer')
export const findPageList = post<PageQuery & { keyword: string }>('/bondedCompanyEmployee/findPageList')
export const saveByApp = post<StaffForm>('/bondedCompanyEmployee/saveByApp')
export const leaveOffice = get<{ userId: string }>('/bondedCompanyEmployee/leaveOffice')
export const companyDepartOptionList = post<{ companyId: string }, { sysId: string; name: string }[]>(
  '/bondedCompanyEmployee/companyDepartOptionList',
)
/** Finds the host of a visit. */
export const findListByItem = get<
  {
    itemCode: string
    userName: string
    telephone: string
  },
  ListResult<{ id: string; telephone: string }>
>('/bondedCompanyEmployee/findListByItem')
