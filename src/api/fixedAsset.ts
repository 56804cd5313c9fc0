import { get, post, type PageQuery } from '@/util/request'

export interface AssetOwner {
  areaId: string
  enterpriseId: string
}

export interface AssetFilter extends AssetOwner {
  phone: string
  fromDepartmentNames: string[]
  dutyNames: string[]
  useDepartmentNames: string[]
}

export const findTypeList = post<AssetOwner, string[]>('/fixedAsset/findTypeList')
export const findDepartmentList = post<AssetOwner, string[]>('/fixedAsset/findDepartmentList')
export const findUseDepartmentList = post<AssetOwner, string[]>('/fixedAsset/findUseDepartmentList')
export const findDutyList = post<AssetOwner, string[]>('/fixedAsset/findDutyList')
export const findPageList = post<PageQuery & AssetFilter>('/fixedAsset/findPageList')
export const findById = get<{ modelId: string }>('/fixedAsset/findById')
export const save = post<{ operateName: string }>('/fixedAsset/save')
export const move = post<{ operateName: string }>('/fixedAsset/move')
