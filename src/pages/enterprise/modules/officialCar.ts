import type { OfficialCarApply } from '@/api/officialCarApply'
import { isCode, type Tone } from '@/common/codeTable'
import { readTime } from '@/common/dates'

interface State {
  key: number
  /** The text of the state in the list of applications, and in the row "审批状态" of the detail page. */
  des: string
  label: string
  /** False if the car can be returned while its application is in this state. */
  disableButton: boolean
  /** The heading of the detail page. */
  heading: string
  tone: Tone
}

export const OfficialCarApplyStatus: readonly State[] = [
  { key: 1, des: '申请中', label: '用车待审', disableButton: true, heading: '申请中', tone: 'amber' },
  { key: 2, des: '审核通过', label: '去还车', disableButton: false, heading: '已通过', tone: 'green' },
  { key: 3, des: '驳回申请', label: '', disableButton: true, heading: '已拒绝', tone: 'red' },
  { key: 4, des: '还车中', label: '还车待审', disableButton: true, heading: '还车审批', tone: 'gold' },
  { key: 5, des: '用车完成', label: '已还车', disableButton: true, heading: '还车通过', tone: 'green' },
  { key: 6, des: '驳回还车', label: '还车失败', disableButton: true, heading: '还车拒绝', tone: 'red' },
  { key: 7, des: '取消用车', label: '取消用车', disableButton: true, heading: '取消用车', tone: 'grey' },
]

export const OfficialCarSeatNumber = [
  { key: 5, label: '5座轿车' },
  { key: 7, label: '7座商务车' },
  { key: 8, label: '8座商务车' },
  { key: 17, label: '17座商务车' },
]

export const OfficialCarStatus = [
  { key: 0, label: '可用' },
  { key: 2, label: '暂停使用' },
]

export const labelIn = (table: readonly { key: number; label: string }[], code: number | null) =>
  table.find(({ key }) => isCode(code, key))?.label ?? ''

type Course = Pick<OfficialCarApply, 'applyStatus' | 'preReturnTime' | 'isContinuation'>

export const stateOf = ({ applyStatus }: Course) => OfficialCarApplyStatus.find(({ key }) => isCode(applyStatus, key))

function isWithinTime({ preReturnTime }: Course) {
  const end = readTime(preReturnTime)
  return !!end && new Date() <= end
}

export const isExtended = (row: Course) => isCode(row.isContinuation, 1)
export const canCancel = (row: Course) => isCode(row.applyStatus, 1, 2)
export const canExtend = (row: Course) => isCode(row.applyStatus, 2) && !isExtended(row) && isWithinTime(row)
export const offersReturn = (row: Course) =>
  stateOf(row)?.disableButton === false && (isExtended(row) || isWithinTime(row))
export const approvalText = (row: Course) =>
  isCode(row.applyStatus, 1) && !isWithinTime(row) ? '用车时间已过' : (stateOf(row)?.des ?? '')

export const needsDriver = (row: OfficialCarApply) => Number(row.isNeedDriver) === 1

/** The rows about the trip. The detail page and the approval page of an application both show them. */
export const tripRows = (row: OfficialCarApply) => ({
  行程: [row.startingPlace, row.destination].filter(Boolean).join('-'),
  是否需要司机: needsDriver(row) ? '需要' : '不需要',
  申请事由: row.applyReason,
})

/**
 * The phone number by which a list of cars or applications is filtered: the user's own if they may see only their own
 * records, empty if they may see everybody's.
 */
export const phoneFilter = (session: {
  currentEnterpriseInfo: { isAuthority: number }
  userInfo: { phone: string }
}) => (Number(session.currentEnterpriseInfo.isAuthority) === 0 ? session.userInfo.phone : '')
