/*
 * Turns an activity's raw fields into what its page shows: the sign-up button, the tags and the
 * notices.
 */
import type { ActivityNotice, MomentActivity } from '@/api/momentActivity'
import { codeTable, isCode } from '@/common/codeTable'
import { readJson } from '@/common/json'
import { commaList } from '@/common/texts'
import { confirming } from '@/components/payment/earlierPayment'

const closed = codeTable({ 2: '截止报名', 3: '活动已结束', 4: '活动进行中' })
const ownState = codeTable({ 2: '已报名', 3: '待付款', 4: '已满员' })

export function signUpButton(
  activity: Pick<MomentActivity, 'activityStatus' | 'applyStatus' | 'isFree' | 'applyMoney'>,
  hasPaid = false,
) {
  // A payment made earlier replaces only status 3, which would ask for the fee again.
  const own = hasPaid && isCode(activity.applyStatus, 3) ? confirming : ownState(activity.applyStatus)
  // The activity's own state goes first; any label found here also disables the button.
  const obstacle = closed(activity.activityStatus).label || own.label
  // Comparing as text accepts both 0 and "0".
  const fee = String(activity.isFree) === '0' ? `支付￥${activity.applyMoney ?? 0}` : ''
  return { buttonText: obstacle || `${fee}立即报名`, buttonDisabled: !!obstacle }
}

export const tagsOf = ({ tag }: MomentActivity) => commaList(tag)

/** The notices that an activity holds as JSON text; none if the text is unreadable. */
export function readNotices(text: string | null | undefined): ActivityNotice[] {
  // Empty entries such as null are dropped, so that callers can read the fields of each notice.
  const notices = readJson(text)
  return Array.isArray(notices) ? notices.filter(Boolean) : []
}
