import { findById, type TenantAnnouncement } from '@/api/tenantAnnouncement'
import { openPage } from '@/platform'
import { answerTo } from './answerTo'

type NewsPage = 'news' | 'ov-trend'

const openNews = (news: TenantAnnouncement, page: NewsPage) =>
  page === 'news'
    ? openPage('/pages/home/news/detail', { send: { channel2_news_detail: news } })
    : openPage('/pages/home/ov-trend/detail', { send: { 'channe2_ov-trend_detail': news } })

/**
 * Opens the record to which an activity or an announcement links: `relateId` is the record's id, `infoType` its kind
 * (see `TenantAnnouncement`).
 */
export async function $handleRelateRoute({
  infoType,
  relateId,
}: {
  infoType: string | number | null
  relateId: string | null
}) {
  if (!relateId) return
  const type = String(infoType)
  if (type === '0') {
    await openPage('/pages/discover/activity/detail', { send: { channel2_activity_detail: { id: relateId } } })
    return
  }
  if (!['1', '2', '3', '4'].includes(type)) return
  const reply = await answerTo(findById({ id: relateId }))
  if (reply?.data) await openNews(reply.data, type === '3' ? 'ov-trend' : 'news')
}

/** For a tap on a notice, a news item or a carousel picture: opens it, or the record that it links to. */
export async function openAnnouncement(item: TenantAnnouncement, page: NewsPage = 'news') {
  await (Number(item.isOutLink) === 1 ? $handleRelateRoute(item) : openNews(item, page))
}
