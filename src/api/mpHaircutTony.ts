import { get, post, type PageQuery } from '@/util/request'

export interface ManagerQuery {
  businessId: string
  phone: string
  enterpriseId: string
}

export const findListById = get<{ businessId: string }>('/mpHaircutTony/findListById')
export const findById = get<{ id: string }>('/mpHaircutTony/findById')
export const pageResourceWithProvider = post<PageQuery>('/mpHaircutTony/pageResourceWithProvider')
export const optionListByPhone = get<{ phone: string }, { id: string; name: string }[]>(
  '/mpHaircutTony/optionListByPhone',
)
export const findListByAuthUser = get<ManagerQuery>('/mpHaircutTony/findListByAuthUser')
export const findOptionListByAuthUser = get<ManagerQuery>('/mpHaircutTony/findOptionListByAuthUser')
export const mpHaircutOptionList = get<object>('/mpHaircutTony/optionList')
