import { get } from '@/util/request'

export interface FeeItemOption {
  id: string
  feeName: string | null
}

export const enterpriseFinancialList = get<void, FeeItemOption[] | null>('/feeItem/financialList')
