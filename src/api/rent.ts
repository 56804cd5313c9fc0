import { get, post, type PageQuery } from '@/util/request'

export interface SiteDemand {
  rentItemId: string
  demander: string
  mobile: string
  demandContent: string
  enterpriseName: string
}

export const findPage = post<PageQuery & { searchKey: string; rentArea: string }>('/app/rent/findPage')
export const findById = get<object>('/app/rent/findById')
export const demandFindPage = post<PageQuery & { searchKey: string }>('/app/rent/demand/findPage')
export const addRecord = post<SiteDemand>('/app/rent/demand/save')
