import { get, post, type PageQuery } from '@/util/request'
import type { AssetFilter, AssetOwner } from './fixedAsset'

export const findTypeList = post<AssetOwner, string[]>('/talentFixedAsset/findTypeList')
export const findDepartmentList = post<AssetOwner, string[]>('/talentFixedAsset/findDepartmentList')
export const findUseDepartmentList = post<AssetOwner, string[]>('/talentFixedAsset/findUseDepartmentList')
export const findDutyList = post<AssetOwner, string[]>('/talentFixedAsset/findDutyList')
export const findPageList = post<PageQuery & AssetFilter>('/talentFixedAsset/findPageList')
export const findById = get<{ modelId: string }>('/talentFixedAsset/findById')
export const save = post<{ operateName: string }>('/talentFixedAsset/save')
export const move = post<{ operateName: string }>('/talentFixedAsset/move')
/** The assets of a room. */
export const optionList = get<{ roomId: string }>('/talentFixedAsset/optionList')
/** The user's own room with its assets. */
export const getRoomInfo = get('/talentFixedAsset/getRoomInfo')
