import type { ParkActivity } from '@/api/activity'
import type { ParticipateRecord } from '@/api/participate'
import { isCode, type CodeLabel } from '@/common/codeTable'
import { formatDatetime, str2Time } from '@/common/dates'

/** What a card says about an activity's dates and sign-up. */
export function activityLook(activity: ParkActivity, now = Date.now()) {
  const { onTime, outTime, releaseTime, endTime, isApply, isOutLink, applyCount } = activity
  const isOver = now > str2Time(endTime)
  const hasDates = Boolean(onTime && outTime)
  const day = (text: string | null) => formatDatetime(text, 'MM/dd')
  return {
    isOver,
    status: isOver ? '已结束' : isCode(isApply, 1) ? '已报名' : '报名中',
    count: isOver || isCode(isOutLink, 2) ? '' : `${applyCount ?? 0}人已报名`,
    timeLabel: hasDates ? '活动时间' : '报名时间',
    time: hasDates ? `${day(onTime)} - ${day(outTime)}` : `${day(releaseTime)} - ${day(endTime)}`,
  }
}

/** Why the user cannot sign up for the activity; empty if they can. */
export function signUpObstacle(activity: ParkActivity, now = Date.now()) {
  const { isApply, isSign, applyCount, maxApply } = activity
  if (activityLook(activity, now).isOver) return '报名已结束'
  if (isCode(isApply, 1)) return '已报名'
  if (Number(isSign ?? 0) !== 0) return '无需报名'
  return Number(maxApply) && Number(applyCount) >= Number(maxApply) ? '已满员' : ''
}

/** When the activity takes place. If its start or end is missing, that of the sign-up period is used instead. */
export const eventTimes = (activity: ParkActivity | null | undefined) => ({
  start: activity?.onTime || activity?.releaseTime,
  end: activity?.outTime || activity?.endTime,
})

/**
 * Whether participants see their check-in code at the time `now`: only while the activity takes place. If neither time
 * of the sign-up period is set, they never see it.
 */
export function isDuringDate(activity: ParkActivity, now = Date.now()) {
  const { start, end } = eventTimes(activity)
  if (!start || !end || !(activity.releaseTime || activity.endTime)) return false
  return str2Time(start) <= now && now <= str2Time(end)
}

export const hasSignedIn = ({ isSign }: ParticipateRecord) => Number(isSign ?? 0) !== 0
export const signInState = (signUp: ParticipateRecord): CodeLabel =>
  hasSignedIn(signUp) ? { label: '已签到', tone: 'grey' } : { label: '未签到', tone: 'amber', accent: true }

export const feeText = ({ isFree }: ParkActivity) => (isCode(isFree, 1) ? '免费' : '收费')
