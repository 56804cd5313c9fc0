import type { StaffClubBusiness } from '@/api/mpBusiness'
import type { StaffClubResource } from '@/api/mpHaircutTony'
import { type CodeLabel, isCode } from '@/common/codeTable'

export const holidayHours = ({ holidayDate }: StaffClubBusiness) =>
  holidayDate === '00:00-00:00' ? '放假' : holidayDate

/**
 * Whether users can order the resource. If it is for booking (`bookable` 1), they cannot while it is closed (`status`
 * 0). If it is for purchase (`bookable` 2), they always can.
 */
export const isOffered = ({ bookable, status }: Pick<StaffClubResource, 'bookable' | 'status'>) =>
  isCode(bookable, 2) || (isCode(bookable, 1) && !isCode(status, 0))

export const openState = ({ status }: StaffClubResource): CodeLabel =>
  isCode(status, 0) ? { label: '暂停营业', tone: 'grey' } : { label: '正常营业', tone: 'green' }
