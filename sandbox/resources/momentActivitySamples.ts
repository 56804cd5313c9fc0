/*
 * Supplies the sample activities that the listing, the sign-ups and the invoices work on. Each
 * short entry in `samples` is expanded into a full activity: defaults come first, and the last
 * part of the entry overrides them. Dates are given in days from today, so the mix of coming and
 * past activities stays the same whenever the data is built.
 */
import type { MomentActivity } from '@/api/momentActivity'
import { at, collection, day, numberOf, people, picturePath } from '../kit'

/**
 * `applyCount` is the number of people who signed up outside the app. `shownTo` adds those who signed up in the app.
 */
export type Activity = Omit<MomentActivity, 'applyStatus' | 'isApply'>
/**
 * `days` may be negative for a past activity, but the status does not follow from it; such an
 * entry sets `activityStatus` itself in `rest`. An empty `subject` also leaves out some fields, as
 * the mapping below shows.
 */
type Sample = [
  name: string,
  subject: string,
  tag: string,
  address: string,
  days: number,
  about: string,
  rest: Partial<Activity>,
]

/**
 * Price and `isFree` are set together so that they cannot disagree; the defaults describe a free
 * activity.
 */
const fee = (applyMoney: string) => ({ applyMoney, isFree: 0 })
/**
 * Sample orders in `momentActivity` refer to these entries by position, so add new ones at the
 * end. The entries cover different cases: with and without a fee, with and without a limit,
 * already full (30 of 30), and one that takes no sign-ups.
 */
const samples: Sample[] = [
  [
    '水岸夜跑 5 公里',
    'person-running crescent-moon',
    '运动',
    '新城水岸广场',
    3,
    '沿水岸绿道跑一圈，分三个配速组，终点有补给。',
    { applyCount: 86 },
  ],
  [
    '手冲咖啡入门课',
    'hot-beverage beans',
    '美食,课程',
    '2 号楼一层咖啡吧',
    5,
    '从研磨到注水，亲手冲三支豆子，带走一包挂耳。',
    { applyCount: 24, maxApply: 30, ...fee('39.90') },
  ],
  [
    '园区羽毛球联赛决赛',
    '',
    '运动',
    '职工之家球馆',
    6,
    '无需报名，欢迎到场为同事加油。',
    { needApply: 0, notice: null },
  ],
  [
    '创业者晚餐：第一笔订单从哪来',
    'fork-and-knife-with-plate wine-glass',
    '交流',
    '5 号楼顶层',
    8,
    '三位园区创始人边吃边聊，讲讲第一位客户的故事。',
    { applyCount: 41, maxApply: 60, ...fee('128') },
  ],
  [
    '亲子植物拓印',
    'herb maple-leaf',
    '亲子,课程',
    '屋顶农场',
    9,
    '采下叶子，敲出一只独一无二的帆布袋。',
    { applyCount: 30, maxApply: 30 },
  ],
  [
    '露天电影《海边的来信》',
    'film-projector popcorn',
    '交流',
    '中央草坪',
    -2,
    '草坪上看一场电影，野餐垫和爆米花都已备好。',
    { applyCount: 120, activityStatus: 3, ...fee('15') },
  ],
  [
    '低碳市集摊主招募',
    'basket carrot',
    '市集',
    '新城水岸广场',
    -6,
    '带上闲置好物和手作，来摆一晚上的摊。',
    { applyCount: 38, activityStatus: 2 },
  ],
  [
    '陶艺拉坯体验',
    'amphora',
    '课程',
    '3 号楼手作工坊',
    11,
    '做一只自己的杯子，烧好后送到工位。',
    { applyCount: 9, maxApply: 16, ...fee('68') },
  ],
  [
    '桌游之夜',
    'game-die',
    '交流',
    '职工之家二层',
    12,
    '四十款桌游任选，有主持人带新手入门。',
    { applyCount: 18, maxApply: 40 },
  ],
]
/**
 * The notice is stored as JSON text, so whoever shows it has to parse it. All activities share it
 * unless their entry overrides it.
 */
const notice = JSON.stringify([
  { title: '凭入场码签到', titleDesc: '请提前 15 分钟到场，出示报名详情中的入场码。\n一码一人，不可转让。' },
  { title: '取消与退款', titleDesc: '活动开始前可取消报名，已付费用原路退回。' },
])

/**
 * `rest` must stay last, or the defaults would overwrite the fee, limit and status of an entry.
 * With an empty subject, the cover, the full time and the end of sign-up are null. The read count
 * is derived from the name and so stays the same between runs: if `numberOf` gave 1234, then 1234
 * % 900 = 334 and the count would be 534.
 */
export const activities = collection<Activity>('moment-activity', () =>
  samples.map(([activityName, subject, tag, address, days, about, rest]) => ({
    activityName,
    tag,
    address,
    cover: subject ? picturePath(subject, 'portrait') : null,
    startTime: at(days, '19:00'),
    endTime: at(days, '21:00'),
    activityTime: `${day(days)} 19:00 至 21:00`,
    activityFullTime: subject ? `${day(days)} 19:00 至 21:00` : null,
    endApplyTime: subject ? at(days, '12:00') : null,
    applyMoney: null,
    isFree: 1,
    needApply: 1,
    activityStatus: 1,
    applyCount: 0,
    maxApply: 0,
    readCount: 200 + (numberOf(activityName) % 900),
    organizer: '云谷社群运营中心',
    contact: people.zhou.name,
    phone: people.zhou.phone,
    notice,
    content: `<p>${about}</p><h3>当天安排</h3><ul><li>18:45 集合：${address}</li><li>19:00 活动开始</li><li>20:45 合影留念</li></ul>`,
    ...rest,
  })),
)
