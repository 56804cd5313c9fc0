import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<
  PageQuery & {
    areaId: string
    enterpriseId: string
    departmentId: string
    noMaterialIds: unknown
    isAvailable: number
  }
>('/inventoryManager/findPageList')
export const findById = get<{ modelId: string }>('/inventoryManager/findById')
