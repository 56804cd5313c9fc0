import * as api from '@/api/activitySign'
import { isPast, readTime } from '@/common/dates'
import { now, page, refuse, resource, sampleCode } from '../kit'
import { activities, activityId, signUps } from './activity'

const minutesEarly = 30

/** Who came to which activity. */
resource(api, {
  save: ({ me, input }) => {
    const activity = activities.get(input.activityId)
    const signUp = input.recordId
      ? signUps.get(input.recordId)
      : signUps.where({ activityId: activity.id, phone: me.phone })[0]
    if (input.recordId && !activity.managerPhone.split(',').includes(me.phone)) refuse(50003, '您不是活动管理员')
    if (!signUp) return 0
    if (signUp.signTime) return -1
    const opening = readTime(activity.onTime)!.getTime() - minutesEarly * 60_000
    if (Date.now() < opening || isPast(activity.outTime)) refuse(50003, '现在不是签到时间')
    signUp.signTime = now()
    return 1
  },
  appList: ({ input, text }) => {
    const { activityName } = activities.get(text('activityId'))
    const present = signUps.where({ activityId: text('activityId') }).filter(({ signTime }) => signTime)
    return page(
      present.map(({ id, signTime }) => ({ id, activityName, createTime: signTime })),
      input,
    )
  },
})

const digits = (time: string) => time.replace(/\D/g, '')
const windowOf = (id: string) => {
  const { onTime, outTime } = activities.get(id)
  return `${digits(onTime)}-${digits(outTime)}-${minutesEarly}`
}
const venueCode = (name: string) => () => `111-${activityId(name)}-${windowOf(activityId(name))}`

sampleCode('活动签到：秋季开放周', '贴在现场，林可和陈屿已报名', venueCode('秋季开放周'))
sampleCode('活动签到：夜跑团第十二期', '还没有开始', venueCode('夜跑团第十二期'))
sampleCode('活动签到：羽毛球友谊赛', '已经结束', venueCode('羽毛球友谊赛'))
sampleCode('参加者签到', '陈屿出示，活动管理员林可来扫', () => {
  const id = activityId('秋季开放周')
  return `444-${signUps.where({ activityId: id, userName: '陈屿' })[0]?.id}-${windowOf(id)}-${id}`
})
