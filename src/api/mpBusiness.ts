import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

/** A business of the staff club, such as a gym, or a provider of common resources (公共资源), such as a laboratory. */
export interface StaffClubBusiness {
  id: string
  businessName: string
  /** 1 barber, 2 dry cleaning, 3 gym. The backend's dictionary 27 lists all types. */
  businessType: number
  businessUrl: ImageRef | null
  businessDesc: string | null
  businessAddr: string | null
  /** The opening hours on working days. */
  workDate: string | null
  /** The opening hours on holidays; "00:00-00:00" means closed. */
  holidayDate: string | null
  areaId: string
  areaName: string
  /**
   * Despite its name, 0 means that the business is in operation. The app asks `findPageList` only for such businesses.
   */
  isUse: number
}

export type BusinessOption = Pick<StaffClubBusiness, 'id' | 'businessName' | 'areaId'>

export const findPageList = post<PageQuery & { isUse: number; phone?: string }, PageResult<StaffClubBusiness>>(
  '/mpBusiness/findPageList',
)
/** The businesses that have one of the given values as `businessType`. */
export const findOptionList = post<number[], BusinessOption[] | null>('/mpBusiness/findOptionList')
export const optionList = get<object>('/mpBusiness/optionList')
