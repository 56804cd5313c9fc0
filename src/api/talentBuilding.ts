/*
 * Requests for buildings in talent housing. `optionList` returns the buildings of one area as ids
 * with names; the others accept an object without prescribed fields.
 */
import { get, post } from '@/util/request'

export const optionList = get<{ areaId: string }, { id: string; buildingName: string }[] | null>(
  '/talentBuilding/optionList',
)
export const save = post<object>('/talentBuilding/save')
export const findPageList = get<object>('/talentBuilding/findPageList')
export const release = get<object>('/talentBuilding/release')
export const findBindingRecord = get<object>('/talentBuilding/findBindingRecord')
