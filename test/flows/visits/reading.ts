/*
 * Opens the pages for notices, news, trends, messages and other reading matter. List pages need
 * little or no data, while most detail pages are sent the first suitable row of the matching list
 * request. The texts in sees are mostly labels, so those visits don't depend on which row was
 * found.
 */
import * as hkService from '@/api/hkService'
import * as message from '@/api/message'
import * as newsRelease from '@/api/newsRelease'
import * as portalNotice from '@/api/portalNotice'
import * as safetyStudy from '@/api/safetyStudy'
import * as tenantAnnouncement from '@/api/tenantAnnouncement'
import { areaIds, first, firstPage, visits } from '../visit'

/**
 * News and trends come from the same request and differ only in dicId: '2' for the news page, '3'
 * for the trend page.
 */
const announcement = (areaId: string, dicId: string) =>
  first(tenantAnnouncement.list({ ...firstPage, areaId, tenantId: '', dicId }))

export default visits({
  '/pages/home/notice/index': { send: { channel2_notice_records: { displayLocation: '' } }, sees: '消防演练' },
  '/pages/home/news/index': {},
  '/pages/home/news/detail': {
    send: async ({ areaId }) => ({ channel2_news_detail: await announcement(areaId, '2') }),
    sees: '阅读：',
  },
  '/pages/home/ov-trend/index': {},
  '/pages/home/ov-trend/detail': {
    send: async ({ areaId }) => ({ 'channe2_ov-trend_detail': await announcement(areaId, '3') }),
    sees: '浏览量：',
  },
  '/pages/home/message/index': {},
  '/pages/home/message/detail': {
    // The page gets only the id, so the row has to be awaited before its id is read; hence the
    // inner parentheses.
    send: async () => ({ 'message-id': (await first(message.list({ ...firstPage, look: 0 }))).id }),
  },
  '/pages/special-home/message/index': {},
  '/pages/special-home/announcement/index': { area: areaIds.xincheng },
  '/pages/special-home/announcement/detail': {
    send: async () => ({ channel2_portal_notice_detail: await first(portalNotice.findPageList(firstPage)) }),
    sees: '发布时间：',
  },
  '/pages/special-news/detail': {
    send: async () => ({ 'channel2_special-news_detail': await first(newsRelease.findPageListApp(firstPage)) }),
    sees: '精选留言',
  },
  '/pages/zone/video-player/index': { send: { 'channel2_video-player': {} }, sees: '两分钟看完新城图书馆' },
  '/pages/hong-kong/index': {},
  '/pages/hong-kong/fine-food': {
    send: async () => ({
      channel_hongkong_detail: await first(hkService.findPageList({ ...firstPage, keyword: '', categoryCode: null })),
    }),
    sees: '导航',
  },
  '/pages/safe-study/index': {},
  '/pages/safe-study/detail': {
    // Rows with contentType 1 are skipped, so the list needs at least one row of another type.
    send: async () => ({
      channel2_portal_safety_detail: await first(safetyStudy.findPageList(firstPage), row => row.contentType !== 1),
    }),
    sees: '发布单位：',
  },
})
