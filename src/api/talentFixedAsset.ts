/*
 * Searches, loads, saves and moves the fixed assets of talent housing, and reads the inventory of
 * a flat. The types of the assets come from `./fixedAsset`, so a change there also affects these
 * calls.
 */
import { get, post, type PageResult } from '@/util/request'
import type { AssetDraft, AssetOwner, AssetQuery, FixedAsset } from './fixedAsset'

export interface RoomAssetItem {
  name: string | null
  /**
   * May be a number or text, so convert it before calculating.
   */
  amount: number | string | null
}

/**
 * This request and the next three take the same owner and answer with plain strings, or null.
 */
export const findTypeList = post<AssetOwner, string[] | null>('/talentFixedAsset/findTypeList')
export const findDepartmentList = post<AssetOwner, string[] | null>('/talentFixedAsset/findDepartmentList')
export const findUseDepartmentList = post<AssetOwner, string[] | null>('/talentFixedAsset/findUseDepartmentList')
export const findDutyList = post<AssetOwner, string[] | null>('/talentFixedAsset/findDutyList')
export const findPageList = post<AssetQuery, PageResult<FixedAsset>>('/talentFixedAsset/findPageList')
export const findById = get<{ modelId: string }, FixedAsset | null>('/talentFixedAsset/findById')
export const save = post<AssetDraft>('/talentFixedAsset/save')
/**
 * Takes the same draft type as `save`, so the compiler does not notice if the two are mixed up.
 */
export const move = post<AssetDraft>('/talentFixedAsset/move')
/** The inventory of a flat, such as its furniture. */
export const optionList = get<{ roomId: string }, RoomAssetItem[] | null>('/talentFixedAsset/optionList')
/** The inventory of the user's own flat. */
export const getRoomInfo = get<void, RoomAssetItem[] | null>('/talentFixedAsset/getRoomInfo')
