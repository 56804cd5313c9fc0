import type { ParkActivity } from '@/api/activity'
import { formatDatetime, str2Time } from '@/common/dates'

/** What a card says about an activity's dates and sign-up. */
export function activityLook(activity: ParkActivity, now = Date.now()) {
  const { onTime, outTime, releaseTime, endTime, isApply, isOutLink, applyCount } = activity
  const isOver = now > str2Time(endTime)
  const hasDates = Boolean(onTime && outTime)
  const day = (text: string) => formatDatetime(text, 'MM/dd')
  return {
    isOver,
    status: isOver ? '已结束' : isApply === 1 ? '已报名' : '报名中',
    count: isOver || isOutLink === 2 ? '' : `${applyCount ?? 0}人已报名`,
    timeLabel: hasDates ? '活动时间' : '报名时间',
    time: hasDates ? `${day(onTime)} - ${day(outTime)}` : `${day(releaseTime)} - ${day(endTime)}`,
  }
}
