import { findById } from '@/api/tenantAnnouncement'
import { openPage, topPage } from '@/platform'

/** Opens the record that a content item links to (`isOutLink` 1). */
export async function $handleRelateRoute({ infoType, relateId }: { infoType: string | number; relateId: string }) {
  const type = String(infoType)
  if (type === '0') {
    await openPage('/pages/discover/activity/detail', { send: { channel2_activity_detail: { id: relateId } } })
    return
  }
  if (!['1', '2', '3', '4'].includes(type)) return
  const opener = topPage.value
  const reply = await findById({ id: relateId }).catch(() => undefined)
  if (!reply?.data || topPage.value !== opener) return
  if (type === '3') await openPage('/pages/home/ov-trend/detail', { send: { 'channe2_ov-trend_detail': reply.data } })
  else await openPage('/pages/home/news/detail', { send: { channel2_news_detail: reply.data } })
}
