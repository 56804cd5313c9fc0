import { get } from '@/util/request'

export const findListByName = get<{ name: string }, { payerName: string; payerRegisterNo: string }[]>(
  '/invoiceCompany/findListByName',
)
