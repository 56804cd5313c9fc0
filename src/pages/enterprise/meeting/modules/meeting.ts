import type { MeetingBooking } from '@/api/smartMeetingOrder'
import { type CodeLabel, codeTable, isCode } from '@/common/codeTable'

type State = Pick<MeetingBooking, 'status' | 'statusFlag'>

export const approvalState = codeTable({
  0: ['待审核', 'amber'],
  1: ['审核通过', 'green'],
  2: ['审核失败', 'red'],
  3: ['无需审核', 'green'],
})

const plainState = codeTable({
  0: ['待审核', 'amber'],
  1: ['已预订', 'green'],
  2: ['预订失败', 'red'],
  3: ['已取消', 'grey'],
  4: ['已结束', 'grey'],
})

export function bookingState({ status, statusFlag }: State): CodeLabel {
  if (isCode(status, 0) && isCode(statusFlag, 1)) return { label: '预订超时', tone: 'grey' }
  if (isCode(status, 1) && isCode(statusFlag, 2)) return { label: '进行中', tone: 'gold' }
  return plainState(status)
}

/** The state that the list shows. A status that the app does not know counts as 0 (待审核). */
export function listedState(booking: State) {
  const state = bookingState(booking)
  return state.label ? state : bookingState({ ...booking, status: 0 })
}

export const canCancel = ({ status, statusFlag }: State) =>
  (isCode(statusFlag, 3) && isCode(status, 0, 1)) || (isCode(statusFlag, 5) && isCode(status, 0))

export const applicantOf = ({ userName, deptName }: MeetingBooking) =>
  `${userName ?? ''} ${deptName ? `(${deptName})` : ''}`

export const headCountOf = ({ joinTotal }: MeetingBooking) => (joinTotal == null ? '' : `${joinTotal} 人`)
