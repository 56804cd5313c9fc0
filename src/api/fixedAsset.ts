import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

type Text = string | null
/** A number, or text: forms send what the user has typed as text, and the backend stores some of it that way. */
type Count = number | string | null

/** An asset as a form sends it. An asset without an `id` is a new one. */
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
  /** The service life in months. */
  preTime: Count
  /** How many months of the service life have been depreciated. */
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
  /** The id of the department that owns the asset; the backend sets it. */
  departmentId: Text
}

/**
 * Limits a request to the assets of one enterprise. The asset list of talent housing and its filters leave both fields
 * out, and so show all assets of talent housing.
 */
export interface AssetOwner {
  areaId?: string
  enterpriseId?: string
}

export interface AssetFilter {
  keyword: string
  /** The first day of the period in which the assets were bought. */
  startTime: string
  /** The last day of the period in which the assets were bought. */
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
