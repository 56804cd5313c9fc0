import type { StaffClubBusiness } from '@/api/mpBusiness'
import type { StaffClubResource } from '@/api/mpHaircutTony'
import { type CodeLabel, isCode } from '@/common/codeTable'

export const holidayHours = ({ holidayDate }: StaffClubBusiness) =>
  holidayDate === '00:00-00:00' ? '放假' : holidayDate

/**
 * Whether users can order the resource now. One that is booked for a time slot (`bookable` 1) must be open; one that is
 * bought (2) can be ordered at any time.
 */
export const isOffered = ({ bookable, status }: Pick<StaffClubResource, 'bookable' | 'status'>) =>
  isCode(bookable, 2) || (isCode(bookable, 1) && !isCode(status, 0))

export const openState = ({ status }: StaffClubResource): CodeLabel =>
  isCode(status, 0) ? { label: '暂停营业', tone: 'grey' } : { label: '正常营业', tone: 'green' }
