import { post } from '@/util/request'

export const companyOptions = post<object>('/bondedCompany/optionList')
