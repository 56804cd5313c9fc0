import { get } from '@/util/request'

export const optionList = get<{ areaId: string; enterpriseId: string }, { id: string; departmentName: string }[]>(
  '/enterpriseDepartment/optionList',
)
