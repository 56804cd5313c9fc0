import type { StaffClubBusiness } from '@/api/mpBusiness'
import type { StaffClubResource } from '@/api/mpHaircutTony'
import { type CodeLabel, isCode } from '@/common/codeTable'

export const holidayHours = ({ holidayDate }: StaffClubBusiness) =>
  holidayDate === '00:00-00:00' ? '放假' : holidayDate

/** Whether the resource can be booked: time slots (`bookable` 1) only while it is open, purchases (2) at any time. */
export const isOffered = ({ bookable, status }: Pick<StaffClubResource, 'bookable' | 'status'>) =>
  isCode(bookable, 2) || (isCode(bookable, 1) && !isCode(status, 0))

export const openState = ({ status }: StaffClubResource): CodeLabel =>
  isCode(status, 0) ? { label: '暂停营业', tone: 'grey' } : { label: '正常营业', tone: 'green' }
