import { findById, getInfo, type TenantAnnouncement } from '@/api/tenantAnnouncement'
import { doWithout, emitAppEvent, openPage, toast } from '@/platform'
import { useUserStore } from '@/store'
import { withoutToast } from '@/util/request'
import { answerTo } from './answerTo'
import { isCode } from './codeTable'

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
  else if (reply) toast('内容不存在或已下架')
}

/**
 * Tells the backend that the user has read an announcement. The announcement's own page does so itself; call this where
 * a linked record opens instead.
 */
async function markRead(id: string) {
  await getInfo({ id, userName: useUserStore().userInfo.nickName }, withoutToast)
  emitAppEvent('changeNotice')
}

/** For a tap on a notice, a news item or a carousel picture: opens it, or the record that it links to. */
export async function openAnnouncement(item: TenantAnnouncement, page: NewsPage = 'news') {
  // If the link names no record, the item's own page still shows the web page at `linkUrl`.
  const opensItself = !isCode(item.isOutLink, 1) || (!item.relateId && item.linkUrl)
  if (opensItself) return void (await openNews(item, page))
  if (isCode(item.isRead, 0)) markRead(item.id).catch(doWithout)
  await $handleRelateRoute(item)
}
