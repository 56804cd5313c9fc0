import { findById } from '@/api/tenantAnnouncement'
import { openPage } from '@/platform'
import { answerTo } from './answerTo'

/** Opens the record that a content item links to (`isOutLink` 1). */
export async function $handleRelateRoute({ infoType, relateId }: { infoType: string | number; relateId: string }) {
  const type = String(infoType)
  if (type === '0') {
    await openPage('/pages/discover/activity/detail', { send: { channel2_activity_detail: { id: relateId } } })
    return
  }
  if (!['1', '2', '3', '4'].includes(type)) return
  const reply = await answerTo(findById({ id: relateId }))
  if (!reply?.data) return
  if (type === '3') await openPage('/pages/home/ov-trend/detail', { send: { 'channe2_ov-trend_detail': reply.data } })
  else await openPage('/pages/home/news/detail', { send: { channel2_news_detail: reply.data } })
}
