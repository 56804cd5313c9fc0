import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

type Text = string | null
/** A number as the backend keeps it, or its text once it was typed. */
type Count = number | string | null

/** An asset as a form sends it; without an id it is a new one. */
export interface AssetDraft {
  id?: string
  code: Text
  name: Text
  type: Text
  fromDepartmentName: Text
  /** 0 未使用, 1 使用中, 2 已报废, 3 已出售. */
  status: Count
  statusName?: Text
  userName: Text
  useDepartmentName: Text
  dutyName: Text
  location: Text
  resource: Text
  model: Text
  brand: Text
  unit: Text
  price: Yuan
  amount: Count
  purchaseDate: Text
  supplier: Text
  note: Text
  /** Months of service life, and those already depreciated. */
  preTime: Count
  depreciateTime: Count
  depreciateAmount: Yuan
  preAmount: Yuan
  remainAmount: Yuan
  subAmount: Yuan
  netAmount: Yuan
  imageUrl: Text
  areaId?: Text
  enterpriseId?: Text
  enterpriseName?: Text
  operateName?: Text
}

export interface FixedAsset extends AssetDraft {
  id: string
  /** Of the owning organisation; the backend keeps it. */
  departmentId: Text
}

/** Both fields are missing where the assets of the whole talent housing are asked for. */
export interface AssetOwner {
  areaId?: string
  enterpriseId?: string
}

export interface AssetFilter {
  keyword: string
  /** First and last day of purchase. */
  startTime: string
  endTime: string
  status: number | ''
  statusName: string
  type: string
  departmentName: string
  useDepartmentName: string
  userName: string
  location: string
  fromDepartmentNames: string[]
  dutyNames: string[]
  useDepartmentNames: string[]
}

export type AssetQuery = PageQuery & AssetOwner & AssetFilter & { phone: string }

export const findTypeList = post<AssetOwner, string[] | null>('/fixedAsset/findTypeList')
export const findDepartmentList = post<AssetOwner, string[] | null>('/fixedAsset/findDepartmentList')
export const findUseDepartmentList = post<AssetOwner, string[] | null>('/fixedAsset/findUseDepartmentList')
export const findDutyList = post<AssetOwner, string[] | null>('/fixedAsset/findDutyList')
export const findPageList = post<AssetQuery, PageResult<FixedAsset>>('/fixedAsset/findPageList')
export const findById = get<{ modelId: string }, FixedAsset | null>('/fixedAsset/findById')
export const save = post<AssetDraft>('/fixedAsset/save')
export const move = post<AssetDraft>('/fixedAsset/move')
