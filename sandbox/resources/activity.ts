/*
 * Keeps the sample activities and the sign-ups for them, and answers the app's requests to list,
 * open and like activities. Stored rows hold what is common to all users; `shownTo` turns a row
 * into what one caller sees, combining it with the sign-ups and likes. The activitySign module
 * works on the same two collections, so a sign-up added there changes the counts here.
 */
import { html } from 'hono/html'
import * as api from '@/api/activity'
import type { ParticipateRecord } from '@/api/participate'
import {
  areaIds,
  article,
  articlePage,
  at,
  collection,
  enterprises,
  idOf,
  listPage,
  mark,
  menuEntry,
  people,
  phonesOf,
  picture,
  plainOperation,
  refuse,
  resource,
  webPage,
  type Call,
} from '../kit'
import { site } from '../kit/site'

/**
 * `applyCount` (sign-ups) and `clickCount` (likes) are made-up starting numbers. `shownTo` adds the recorded sign-ups
 * and likes.
 */
export type Activity = Omit<api.ParkActivity, 'isApply' | 'isClick'> & {
  /**
   * `list` returns only the activities of the caller's area. Lookups by id ignore the area, which
   * lets an activity in one area link to one in another.
   */
  areaId: string
  /**
   * Ids of the users who like the activity. Its length is added to `clickCount`, so an id must not
   * occur twice.
   */
  likedBy: string[]
  applyCount: number
  clickCount: number
  viewCount: number
  /**
   * `onTime` and `outTime` bound the activity itself, while `endTime` closes the sign-up. They end
   * together by default, but 羽毛球友谊赛 closes its sign-up at 18:00 the day before it takes place.
   */
  onTime: string
  outTime: string
}

/**
 * The omitted fields are worked out whenever a sign-up is shown, so they cannot disagree with
 * `signTime` or with the activity.
 */
export type SignUp = Omit<ParticipateRecord, 'isSign' | 'signQrcode' | 'activityName'> & {
  userId: string
  /** When the participant checked in at the activity, or null before that. */
  signTime: string | null
}

/**
 * Sign-ups, announcements and sample codes refer to an activity by passing the same name here.
 * 秋季开放周 has a longer title, so its sample sets the id from the short name explicitly.
 */
export const activityId = (name: string) => idOf(`activity/${name}`)

/**
 * Fills in a whole activity from a few values. `rest` is spread last and so overrides any default,
 * including the id and area. An empty `subject` gives no cover, and an empty `story` gives no
 * content. The starting counts follow from text lengths: the five characters of 草坪电影夜 give 12 + 5
 * × 7 = 47 sign-ups.
 */
const activity = (
  activityName: string,
  subject: string,
  [onTime, outTime]: [string, string],
  address: string | null,
  story: string,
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
  maxApply: null,
  managerPhone: phonesOf('activityManager'),
  isSign: '0',
  needEnterprise: 0,
  isFree: 1,
  contact: people.zhou.name,
  phone: people.zhou.phone,
  organizer: '园区服务中心',
  enterpriseName: null,
  address,
  activityContent: story ? article(story, '请提前十分钟到场。报名的朋友可在“活动历史”里出示签到码。') : null,
  viewCount: 240 + story.length * 9,
  clickCount: story.length,
  likedBy: [],
  ...rest,
})

const xincheng = { areaId: areaIds.xincheng }

// prettier-ignore
export const activities = collection<Activity>('activity', () => [
  activity('秋季开放周：走进二十家创新企业', 'office-building maple-leaf balloon', [at(-2, '10:00'), at(4, '18:00')], '中央草坪集合',
    '二十家企业打开实验室和工作间，每天上下午各有一条参观路线，由创始人亲自讲解。', { id: activityId('秋季开放周'), needEnterprise: 1 }),
  activity('夜跑团第十二期', 'running-shoe crescent-moon', [at(2, '19:30'), at(2, '21:00')], '1 号楼南广场',
    '沿滨水绿道跑五公里，分三个配速组，每组都有领跑员。终点备有饮用水和香蕉。', { maxApply: 100, organizer: '云谷夜跑团' }),
  activity('咖啡与黑胶', 'hot-beverage optical-disk musical-notes', [at(3, '19:00'), at(3, '21:30')], '咖啡吧二层',
    '带一张你最喜欢的唱片来，配三支不同产地的手冲。每位 38 元，现场支付。',
    { managerPhone: '13600227719', isFree: 0, maxApply: 60, organizer: null, enterpriseName: 'Cedar Coffee' }),
  activity('周末亲子自然课', 'potted-plant lady-beetle butterfly', [at(5, '09:30'), at(5, '11:30')], '屋顶花园',
    '跟着自然老师认识园区里的二十种植物，再做一座昆虫旅馆带回家。适合四到十岁的孩子。', { applyCount: 20, maxApply: 20 }),
  activity('产品人下午茶：把复杂留给自己', 'teapot shortcake', [at(8, '14:00'), at(8, '16:30')], '1 号楼路演厅',
    '三位产品负责人各讲一次做减法的经历，之后自由交流。不用报名，来了就坐。', { isSign: '1', applyCount: 0 }),
  activity('羽毛球友谊赛', '', [at(-6, '18:30'), at(-6, '21:00')], null, '', { endTime: at(-7, '18:00'), contact: null, organizer: null }),
  activity('湖畔写生日', 'artist-palette paintbrush', [at(1, '14:00'), at(1, '17:00')], '湖畔码头',
    '驻园插画师带大家画一下午湖景，画材由我们准备，没有基础也可以来。', { areaId: areaIds.hupan }),
  activity('新城创客市集', 'shopping-bags robot balloon', [at(-1, '10:00'), at(3, '20:00')], 'A 座中庭',
    '四十个摊位，从桌面机器人到手作皮具，都出自园区里的邻居。签到可领一只帆布袋。', { ...xincheng, needEnterprise: 1, maxApply: 300 }),
  activity('草坪电影夜', 'popcorn film-projector', [at(4, '19:30'), at(4, '21:40')], '新城大草坪',
    '带上野餐垫，片子由大家投票选出。下雨则改到 B 座报告厅。', xincheng),
  activity('城市半程马拉松园区方阵', 'person-running sports-medal', [at(20, '07:30'), at(20, '11:00')], null, '',
    { ...xincheng, isOutLink: 2, linkUrl: '/sandbox/site/marathon/entry' }),
  activity('邻园推荐：秋季开放周', 'office-building maple-leaf 2', [at(-2, '10:00'), at(4, '18:00')], null, '',
    { ...xincheng, isOutLink: 1, infoType: '0', relateId: activityId('秋季开放周') }),
  activity('急救技能公开课', '', [at(-5, '14:00'), at(-5, '16:00')], 'B 座报告厅', '学会心肺复苏，并亲手用一次除颤仪。', xincheng),
])

/**
 * Gives two people four sign-ups each, two of them already checked in. `isPrivate` is not stored;
 * it only leaves the enterprise empty.
 */
export const signUps = collection<SignUp>('activity-sign-up', () =>
  [people.lin, people.chen].flatMap(({ id, name, phone }) =>
    [
      { name: '草坪电影夜', days: -1, signTime: null },
      { name: '秋季开放周', days: -4, signTime: null },
      { name: '急救技能公开课', days: -8, signTime: at(-5, '13:52') },
      { name: '羽毛球友谊赛', days: -10, signTime: at(-6, '18:21'), isPrivate: true },
    ].map(sample => ({
      activityId: activityId(sample.name),
      userId: id,
      userName: name,
      userCode: null,
      phone,
      peopleNum: 1,
      enterpriseId: sample.isPrivate ? null : enterprises.yungu.id,
      enterpriseName: sample.isPrivate ? null : enterprises.yungu.name,
      createTime: at(sample.days, '12:40'),
      signTime: sample.signTime,
    })),
  ),
)

/**
 * 草坪电影夜 starts at 47 and has two sample sign-ups, so this gives 49. The check against `maxApply`
 * uses this number too.
 */
export const applyCountOf = ({ id, applyCount }: Activity) => applyCount + signUps.where({ activityId: id }).length

/**
 * `likedBy` is taken out, so callers get a count and their own state instead of other users' ids.
 * The computed fields must follow `...row`, or the stored starting numbers would replace them. A
 * stored link is a path and gets the caller's host in front; null stays null.
 */
function shownTo({ me, host }: Call, stored: Activity): api.ParkActivity {
  const { likedBy, ...row } = stored
  return {
    ...row,
    linkUrl: row.linkUrl && `http://${host}${row.linkUrl}`,
    applyCount: applyCountOf(stored),
    isApply: signUps.where({ activityId: row.id, userId: me.id }).length ? 1 : 0,
    clickCount: row.clickCount + likedBy.length,
    isClick: likedBy.includes(me.id) ? 1 : 0,
  }
}

resource(api, {
  list: call =>
    listPage(
      activities.where({ areaId: call.area.id }).map(row => shownTo(call, row)),
      call.input,
    ),
  // Counts a view before answering, so the caller's own view is included. An unknown id gives
  // null, whereas `findById` refuses it and counts nothing.
  getInfo: call => {
    const row = activities.find(call.id)
    if (!row) return null
    row.viewCount += 1
    return shownTo(call, row)
  },
  findById: call => shownTo(call, activities.find(call.id) ?? refuse('活动不存在或已被删除')),
  updateClick: ({ me, id, text }) => mark(activities.get(id).likedBy, me, text('status') === '1'),
})

plainOperation('GET', '/common/actDetail', ({ id }) => {
  const { activityName, onTime, address, activityContent } = activities.get(id)
  return articlePage(
    activityName,
    activityContent,
    html`<h2>${activityName}</h2>
      <small>${onTime.slice(0, 16)} ${address}</small>`,
  )
})

// The marathon activity and an announcement store this path as their `linkUrl`, so it must change
// together with them.
site.get('/sandbox/site/marathon/entry', () =>
  webPage(
    '城市半程马拉松',
    html`<h2>城市半程马拉松</h2>
      <p>园区方阵共两百个名额，由赛事组委会统一受理。起点设在市民广场，终点在跨江大桥北岸。</p>`,
  ),
)

menuEntry({ parent: 'discover-tab-list', menuCode: 'index-activity-list', text: '活动', order: 10 })
