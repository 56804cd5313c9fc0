/*
 * Signs users up for activities and checks them in. A sign-up starts with `signTime` null; a
 * scanned code or the staff's step 确认签到 later sets it, and both are held to the time window of
 * `isSignTime`. The rows are those of the activity module, so its counts follow at once.
 */
import * as api from '@/api/activitySign'
import * as participateApi from '@/api/participate'
import { isManagerPhone } from '@/common/checks'
import { isPast, str2Time } from '@/common/dates'
import { listPage, now, page, people, recordsEntry, refuse, requireRole, resource, sampleCode, steps } from '../kit'
import { activities, activityId, applyCountOf, signUps, type Activity, type SignUp } from './activity'

const minutesEarly = 30

/**
 * An activity from 19:30 to 21:00 accepts check-ins from 19:00 until it ends.
 */
const isSignTime = ({ onTime, outTime }: Activity) =>
  Date.now() >= str2Time(onTime) - minutesEarly * 60_000 && !isPast(outTime)

const digits = (time: string) => time.replace(/\D/g, '')
/**
 * Joins start, end and minutes early with hyphens, the times stripped to digits: `19:30`
 * contributes `1930`.
 */
const windowOf = (id: string) => {
  const { onTime, outTime } = activities.get(id)
  return `${digits(onTime)}-${digits(outTime)}-${minutesEarly}`
}
/**
 * Returns a function, so the activity is looked up when that function is called and not while the
 * module loads.
 */
const venueCode = (name: string) => () => `111-${activityId(name)}-${windowOf(activityId(name))}`
const participantCode = (row: SignUp) => `444-${row.id}-${windowOf(row.activityId)}-${row.activityId}`
const nameOf = (row: SignUp) => activities.get(row.activityId).activityName

function shown(stored: SignUp): participateApi.ParticipateRecord {
  const { userId: _userId, signTime, ...row } = stored
  return { ...row, activityName: nameOf(stored), isSign: signTime ? 1 : 0, signQrcode: participantCode(stored) }
}

resource(participateApi, {
  list: ({ me, input }) => listPage(signUps.where({ userId: me.id }).map(shown), input),
  findById: ({ me, id }) => {
    const row = signUps.find(id)
    if (!row) return null
    const maySee = row.userId === me.id || isManagerPhone(activities.get(row.activityId).managerPhone, me.phone)
    return maySee ? shown(row) : refuse('您不是活动管理员')
  },
  save: call => {
    const { me, input } = call
    const activity = activities.get(input.activityId)
    requireRole(call, 'member')
    if (activity.isSign === '1' || activity.isOutLink) refuse('该活动无需在此报名')
    if (isPast(activity.endTime)) refuse('报名已经结束')
    if (signUps.where({ activityId: activity.id, userId: me.id }).length) refuse('您已报名，请勿重复报名')
    // A `maxApply` of null or 0 becomes `Infinity`, meaning no limit. 周末亲子自然课 starts with 20 of 20
    // and is refused here.
    if (applyCountOf(activity) >= (Number(activity.maxApply) || Infinity)) refuse('报名人数已满')
    if (activity.needEnterprise && !input.enterpriseId) refuse('请选择企业')
    const place = input.enterpriseId ? call.member() : undefined
    signUps.add({
      activityId: activity.id,
      userId: me.id,
      userName: input.userName,
      userCode: input.userCode,
      phone: me.phone,
      peopleNum: input.peopleNum,
      enterpriseId: place?.enterpriseId ?? null,
      enterpriseName: place?.enterpriseName ?? null,
      createTime: now(),
      signTime: null,
    })
  },
})

resource(api, {
  // With a `recordId`, a manager checks in that participant; without one, callers check in
  // themselves. The result is 1 when checked in now, -1 when that had happened before, and 0 when
  // there is no sign-up. The time is tested last, so a repeated scan after the end still gives -1.
  save: ({ me, input }) => {
    const activity = activities.get(input.activityId)
    if (input.recordId && !isManagerPhone(activity.managerPhone, me.phone)) refuse('您不是活动管理员')
    const signUp = signUps
      .where({ activityId: activity.id })
      .find(({ id, userId }) => (input.recordId ? id === input.recordId : userId === me.id))
    if (!signUp) return 0
    if (signUp.signTime) return -1
    if (!isSignTime(activity)) refuse('现在不是签到时间')
    signUp.signTime = now()
    return 1
  },
  appList: ({ me, input }) => {
    const own = signUps.where({ activityId: activities.get(input.activityId).id, userId: me.id })
    return page(
      own.filter(row => row.signTime).map(row => ({ id: row.id, activityName: nameOf(row), createTime: row.signTime })),
      input,
    )
  },
})

steps('园区活动', signUps, row => `${row.userName} 来参加 ${nameOf(row)}`, {
  确认签到: {
    // Offers the step only while the participant could also check in by code.
    when: row => !row.signTime && isSignTime(activities.get(row.activityId)),
    run: row => void (row.signTime = now()),
  },
})

sampleCode('活动签到：秋季开放周', '贴在现场，林可和陈屿已报名', venueCode('秋季开放周'))
sampleCode('活动签到：新城创客市集', '正在进行，先报名再签到', venueCode('新城创客市集'))
sampleCode('活动签到：夜跑团第十二期', '还没有开始', venueCode('夜跑团第十二期'))
sampleCode('活动签到：羽毛球友谊赛', '已经结束', venueCode('羽毛球友谊赛'))
// Takes the first match, so the samples must keep 陈屿's sign-up for 秋季开放周.
sampleCode('参加者签到', '陈屿出示，活动管理员林可来扫', () =>
  participantCode(signUps.where({ activityId: activityId('秋季开放周'), userId: people.chen.id })[0]),
)

recordsEntry('活动历史', 'activity', '/pages/discover/activity/records')
