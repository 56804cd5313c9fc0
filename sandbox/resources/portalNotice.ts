/*
 * Serves the portal notices and records who has read them. Both APIs work on one collection:
 * saving a reading changes the stored notice, and the next list or detail call derives the
 * caller's read flag from it. A menu entry leads to the notices in one area.
 */
import * as api from '@/api/portalNotice'
import * as readApi from '@/api/portalRead'
import { areaIds, article, at, collection, lately, mark, menuEntry, page, people, resource, type Call } from '../kit'

/**
 * Readers are stored as user ids, because isRead differs from caller to caller and can't be kept
 * on the notice.
 */
type Notice = Omit<api.PortalNotice, 'isRead'> & { readBy: string[] }

const notices = collection<Notice>('portal-notice', () =>
  [
    [
      '云谷新城服务中心延长开放至 20:00',
      lately('09:00'),
      '为方便大家下班后办事，服务中心自下周一起，工作日开放至 20:00，周六上午照常办理。',
    ],
    [
      '跨境巴士新增云谷新城站',
      at(-2, '10:30'),
      '车站设在 A 座南侧，每天往返六班，首班 7:30。请提前十分钟到站，并带好通行证件。',
    ],
    [
      '新城商城配送范围扩大到全部楼栋',
      at(-5, '15:00'),
      '即日起，公寓区和二期办公楼也可以送货上门，16:00 前下单当天送达。',
    ],
  ].map(([title, publishTime, text], index) => ({
    title,
    publishTime,
    content: article('各位企业和居民：', text, '如有疑问，请到服务中心一楼咨询。感谢大家的理解与支持。'),
    readCount: 86 + index * 41,
    readBy: index ? [people.lin.id] : [],
  })),
)

/**
 * Takes readBy out of the answer, so callers don't see who else has read the notice.
 */
const shownTo =
  ({ me }: Call) =>
  ({ readBy, ...notice }: Notice) => ({ ...notice, isRead: readBy.includes(me.id) ? 1 : 0 })

resource(api, {
  findPageList: call => page(notices.rows.map(shownTo(call)), call.input),
  findById: call => shownTo(call)(notices.get(call.id)),
})

resource(readApi, {
  saveRead: ({ me, input }) => {
    const notice = notices.get(input.recordId)
    // Counts readings, not readers: a second call by the same person raises it again.
    notice.readCount += 1
    mark(notice.readBy, me)
  },
})

menuEntry({
  parent: 'service-news',
  menuCode: 'portal-notices',
  text: '新城公告',
  icon: 'messages',
  pagePath: '/pages/special-home/announcement/index',
  areas: [areaIds.xincheng],
})
