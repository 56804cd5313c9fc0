import { get } from '@/util/request'

export const enterpriseFinancialList = get('/feeItem/financialList')
