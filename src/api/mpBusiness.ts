import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

/** A business of the staff club, or the provider of common resources. */
export interface StaffClubBusiness {
  id: string
  businessName: string
  /** 1 barber, 2 dry cleaning, 3 gym. */
  businessType: number
  businessUrl: ImageRef | null
  businessDesc: string | null
  businessAddr: string | null
  /** Opening hours; "00:00-00:00" on holidays means closed. */
  workDate: string | null
  holidayDate: string | null
  areaId: string
  areaName: string
  /** 0 in use. */
  isUse: number
}

export type BusinessOption = Pick<StaffClubBusiness, 'id' | 'businessName' | 'areaId'>

export const findPageList = post<PageQuery & { isUse: number; phone?: string }, PageResult<StaffClubBusiness>>(
  '/mpBusiness/findPageList',
)
/** The businesses of the given types. */
export const findOptionList = post<number[], BusinessOption[] | null>('/mpBusiness/findOptionList')
export const optionList = get<object>('/mpBusiness/optionList')
