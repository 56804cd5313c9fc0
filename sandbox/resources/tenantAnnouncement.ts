import * as api from '@/api/tenantAnnouncement'
import { areaIds, at, collection, idOf, listPage, now, orNull, picture, poster, resource, type Call } from '../kit'
import { activityId } from './activity'

type Announcement = Omit<api.TenantAnnouncement, 'isRead'> & {
  areaId: string
  dicId: string
  /** Of carousel pictures: 0 home, 1 above the door code, 2 staff club. */
  position?: number
  /** Of notices: 2 only for the tenants of apartments. */
  displayLocation?: number
  readBy: string[]
}

const text = (...paragraphs: string[]) => paragraphs.map(paragraph => `<p>${paragraph}</p>`).join('')

const announcement = (
  informationName: string,
  releaseTime: string,
  rest: Partial<Announcement> = {},
): Announcement => ({
  id: idOf(`announcement/${rest.areaId}/${rest.dicId}/${rest.position}/${informationName}`),
  areaId: areaIds.yungu,
  dicId: '2',
  informationName,
  releaseTime,
  subtitle: null,
  cover: null,
  createTime: releaseTime,
  isOutLink: 0,
  linkUrl: null,
  infoType: null,
  relateId: null,
  viewCount: 120 + informationName.length * 17,
  readBy: [],
  informationContent: text(`${informationName}。`, '详情请咨询园区服务中心，服务时间为工作日 9:00 至 18:00。'),
  ...rest,
})

const notice = (name: string, time: string, rest: Partial<Announcement> = {}) =>
  announcement(name, time, { dicId: '1', ...rest })
const news = (name: string, subject: string, time: string, rest: Partial<Announcement> = {}) =>
  announcement(name, time, { cover: subject ? picture(subject) : null, ...rest })
const banner = (name: string, line: string, subject: string, position: number, rest: Partial<Announcement> = {}) =>
  announcement(name, at(-5, '10:00'), { dicId: '4', position, cover: poster(subject, name, line), ...rest })

const announcements = collection<Announcement>('announcement', () => [
  notice('3 号楼 B1 停车场本周四 22:00 起清洗地面', at(0, '08:30'), {
    informationContent: text(
      '为保持停车场整洁，本周四 22:00 至次日 6:00 清洗 3 号楼 B1 停车场地面。',
      '请提前将车辆停放到 1 号楼停车场，期间停车免费。',
    ),
  }),
  notice('周五 9:30 举行消防演练，听到警报请从楼梯疏散', at(-1, '16:00')),
  notice('1 号楼西侧电梯检修，预计两天', at(-3, '09:10')),
  notice('访客停车优惠调整说明', at(-9, '11:00')),
  notice('公寓 7 月水电账单已出', at(-2, '10:00'), { displayLocation: 2 }),
  notice('湖畔码头夜间灯光秀，21:30 后请走东门', at(0, '09:00'), { areaId: areaIds.hupan }),

  news('云谷园区获评年度绿色低碳示范园区', 'trophy deciduous-tree sun', at(0, '09:20'), {
    subtitle: '屋顶光伏每年发电 210 万度',
  }),
  news('中央草坪改造完成，新增 60 个户外办公位', 'deciduous-tree laptop', at(-1, '15:40'), {
    subtitle: '每张桌子都有电源和网络',
  }),
  news('青禾生物完成 B 轮融资，研发中心落户 5 号楼', 'microscope chart-increasing', at(-2, '10:05')),
  news('园区接驳巴士增开早高峰班次', 'bus bus-stop', at(-4, '17:30'), { subtitle: '地铁站 B 口每 8 分钟一班' }),
  news('一小时看懂人才公寓申请', '', at(-6, '14:00')),
  news('咖啡吧换上秋季菜单', 'hot-beverage croissant maple-leaf', at(-8, '11:15')),
  news('创意园旧厂房改建为展览空间', 'framed-picture factory', at(0, '10:00'), { areaId: areaIds.hupan }),
  news('十二位插画师入驻湖畔工作室', 'artist-palette crayon', at(-3, '16:20'), { areaId: areaIds.hupan }),

  banner('秋季开放周', '中央草坪 每天十点', 'office-building maple-leaf balloon', 0, {
    isOutLink: 1,
    infoType: '0',
    relateId: activityId('秋季开放周'),
  }),
  banner('人才公寓', '本月开放预约看房', 'house-with-garden key', 0),
  banner('云谷好物', '新城商城满百减二十', 'shopping-bags wrapped-gift', 0, {
    isOutLink: 2,
    linkUrl: `smartcity3_shop_${idOf('goods/0')}`,
  }),
  banner('周边新店', '午餐九折起', 'steaming-bowl dumpling bubble-tea', 0, {
    isOutLink: 2,
    linkUrl: `smartcity3_around_${idOf('provider/0')}`,
  }),
  banner('湖畔艺术节', '周末两天 全园开放', 'artist-palette violin', 0, { areaId: areaIds.hupan }),
  banner('刷码通行', '进出更便捷', 'mobile-phone door', 1),
  banner('邀请访客', '提前发码 到门即入', 'handshake', 1),
  banner('职工之家', '健身 理发 干洗', 'person-lifting-weights barber-pole t-shirt', 2),
])

/** As its reader sees it. */
const shownTo =
  ({ me }: Call) =>
  ({ readBy, ...row }: Announcement): api.TenantAnnouncement => ({ ...row, isRead: readBy.includes(me.id) ? 1 : 0 })

function rowsFor(call: Call) {
  const { area, text: field } = call
  const isForTenants = field('displayLocation') === '2'
  return announcements
    .where({ areaId: area.id, dicId: field('dicId'), position: field('position') })
    .filter(({ displayLocation }) => (displayLocation === 2) === isForTenants)
    .toSorted((a, b) => b.releaseTime.localeCompare(a.releaseTime))
    .map(shownTo(call))
}

function read(call: Call) {
  const row = announcements.get(call.id)
  row.viewCount += 1
  if (!row.readBy.includes(call.me.id)) row.readBy.push(call.me.id)
  return shownTo(call)(row)
}

/** Up to when each person has confirmed what is new in an area. */
const confirmations = collection<{ id: string; until: string }>('announcement-confirmation')
const confirmationId = ({ me, area }: Call) => `${me.id}/${area.id}`

resource(api, {
  list: call => listPage(rowsFor(call), call.input),
  findAllList: call => orNull(rowsFor(call)),
  getInfo: read,
  findById: call => shownTo(call)(announcements.get(call.id)),
  findUnConfirmInfo: call => {
    const until = confirmations.find(confirmationId(call))?.until ?? at(-1, '00:00')
    const isNew = (row: Announcement) => row.areaId === call.area.id && row.dicId !== '4' && row.releaseTime > until
    return { total: announcements.rows.filter(isNew).length, queryTime: now() }
  },
  confirmInfo: call => {
    const id = confirmationId(call)
    confirmations.remove(id)
    confirmations.add({ id, until: call.text('queryTime') || now() })
  },
})
