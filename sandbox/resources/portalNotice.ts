import { at, collection, page, resource } from '../kit'

interface PortalNotice {
  id: string
  title: string
  publishTime: string
  /** HTML. */
  content: string
  readCount: number
  isRead: number
}

const notices = collection<PortalNotice>('portal-notice', () =>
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

resource('/portalNotice', {
  'POST findPageList': ({ input }) => page(notices.rows, input),
  'GET findById': ({ text }) => notices.get(text('modelId')),
})
