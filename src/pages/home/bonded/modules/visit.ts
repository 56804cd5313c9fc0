import type { BondedVisitor, VisitFields } from '@/api/bondedCompanyVisitor'
import { codeTable, isCode } from '@/common/codeTable'
import { isPast } from '@/common/dates'

export const otherReason = '其他'
export const visitReasons = ['商务合作', '亲友访问', '面试', '会议', '学习', otherReason]

export const blankVisit = (): VisitFields => ({
  guestName: '',
  guestTelephone: '',
  itemCode: '',
  itemName: '',
  reason: visitReasons[0],
  note: '',
  imageUrl: '',
  fileLength: 0,
})

export const checkState = codeTable(
  { 1: '未审核', 2: '已审核', 3: ['已拒绝', 'red'], 4: '已撤销', 5: '已取消' },
  { accent: true },
)

const visitState = (visited: string) =>
  codeTable(
    { 1: ['未到访', 'amber'], 2: [visited, 'green'], 3: [visited, 'green'], 4: ['已过期', 'grey'] },
    { accent: true },
  )
const stateOfVisit = visitState('已到访')
export const stateForCompany = visitState('已来访')

/** The label of the button with which a company revokes a visit, by the visit's `checkStatus`. */
export const revokeText = codeTable(
  { 1: '未审核', 2: '撤销', 3: '已拒绝', 4: '已撤销', 5: '已取消' },
  { unknown: '已审核' },
)

type States = Pick<BondedVisitor, 'checkStatus' | 'visitStatus' | 'endTime'>

/**
 * The state of a visit as the visitor sees it. A refused, revoked or cancelled visit is shown as such, unless it has
 * taken place all the same.
 */
export const stateForVisitor = ({ checkStatus, visitStatus }: States) =>
  isCode(checkStatus, 3, 4, 5) && !isCode(visitStatus, 2, 3) ? checkState(checkStatus) : stateOfVisit(visitStatus)

export const canRevoke = ({ checkStatus }: States) => ['1', '2'].includes(String(checkStatus))

export const canCancel = (visit: States, now = new Date()) =>
  canRevoke(visit) && String(visit.visitStatus) === '1' && !isPast(visit.endTime, now)
