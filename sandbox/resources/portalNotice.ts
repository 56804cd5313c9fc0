import * as api from '@/api/portalNotice'
import { at, collection, page, resource } from '../kit'

const notices = collection<api.PortalNotice>('portal-notice', () =>
  [
    ['云谷新城服务中心延长开放至 20:00', at(0, '09:00')],
    ['跨境巴士新增云谷新城站', at(-2, '10:30')],
    ['新城商城配送范围扩大到全部楼栋', at(-5, '15:00')],
  ].map(([title, publishTime], index) => ({
    title,
    publishTime,
    content: `<p>${title}。</p>`,
    readCount: 86 + index * 41,
    isRead: index ? 1 : 0,
  })),
)

resource(api, {
  findPageList: ({ input }) => page(notices.rows, input),
  findById: ({ text }) => notices.get(text('modelId')),
})
