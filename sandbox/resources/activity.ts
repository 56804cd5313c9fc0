import * as api from '@/api/activity'
import { areaIds, at, collection, idOf, listPage, people, phonesOf, picture, refuse, resource, type Call } from '../kit'

/** `applyCount` holds those who signed up before the sample people did. */
type Activity = Omit<api.ParkActivity, 'isApply'> & { areaId: string }

export interface SignUp {
  id: string
  activityId: string
  phone: string
  userName: string
  /** When the participant came, empty until then. */
  signTime: string
}

export const activityId = (name: string) => idOf(`activity/${name}`)

const activity = (
  activityName: string,
  subject: string,
  onTime: string,
  outTime: string,
  rest: Partial<Activity> = {},
): Activity => ({
  id: activityId(activityName),
  areaId: areaIds.yungu,
  activityName,
  cover: subject ? picture(subject) : null,
  isOutLink: 0,
  linkUrl: null,
  infoType: null,
  relateId: null,
  releaseTime: at(-12, '09:00'),
  endTime: outTime,
  onTime,
  outTime,
  applyCount: 12 + activityName.length * 7,
  managerPhone: phonesOf('activityManager'),
  ...rest,
})

export const activities = collection<Activity>('activity', () => [
  activity('秋季开放周：走进二十家创新企业', 'office-building maple-leaf balloon', at(-2, '10:00'), at(4, '18:00'), {
    id: activityId('秋季开放周'),
  }),
  activity('夜跑团第十二期', 'running-shoe crescent-moon', at(2, '19:30'), at(2, '21:00')),
  activity('咖啡与黑胶', 'hot-beverage optical-disk musical-notes', at(3, '19:00'), at(3, '21:30'), {
    managerPhone: '13600227719',
  }),
  activity('周末亲子自然课', 'potted-plant lady-beetle butterfly', at(5, '09:30'), at(5, '11:30')),
  activity('产品人下午茶：把复杂留给自己', 'teapot shortcake', at(8, '14:00'), at(8, '16:30')),
  activity('羽毛球友谊赛', '', at(-6, '18:30'), at(-6, '21:00'), { endTime: at(-7, '18:00') }),
  activity('湖畔写生日', 'artist-palette paintbrush', at(1, '14:00'), at(1, '17:00'), { areaId: areaIds.hupan }),
])

export const signUps = collection<SignUp>('activity-sign-up', () =>
  [people.lin, people.chen].map(({ name, phone }) => ({
    activityId: activityId('秋季开放周'),
    phone,
    userName: name,
    signTime: '',
  })),
)

const shownTo =
  ({ me }: Call) =>
  ({ applyCount, ...row }: Activity): api.ParkActivity => {
    const all = signUps.where({ activityId: row.id })
    return { ...row, applyCount: applyCount + all.length, isApply: all.some(({ phone }) => phone === me.phone) ? 1 : 0 }
  }

const find = (call: Call) => {
  const row = activities.find(call.id)
  return row && shownTo(call)(row)
}

resource(api, {
  list: call => listPage(activities.where({ areaId: call.area.id }).map(shownTo(call)), call.input),
  getInfo: find,
  findById: call => find(call) ?? refuse(300, '活动不存在或已被删除'),
})
