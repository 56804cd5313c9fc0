/*
 * Serves the park's announcements as lists and single items, counts the new ones, and shows one as
 * a web page for sharing. `shownTo` prepares the rows for the app, and `rowsFor` selects and sorts
 * them for both lists. Opening an item through `getInfo` changes the stored row, while confirming
 * only moves the time from which announcements count as new.
 */
import { html } from 'hono/html'
import * as api from '@/api/tenantAnnouncement'
import {
  articlePage,
  at,
  collection,
  listPage,
  mark,
  menuEntry,
  now,
  plainOperation,
  resource,
  type Call,
} from '../kit'
import { announcements, type Announcement } from './announcementSamples'

/**
 * Turns a stored announcement into what the app gets: with a complete link, and with whether the caller has read it.
 */
const shownTo =
  ({ me, host }: Call) =>
  ({ readBy, linkUrl, ...row }: Announcement): api.TenantAnnouncement => ({
    ...row,
    linkUrl: linkUrl?.startsWith('/') ? `http://${host}${linkUrl}` : linkUrl,
    isRead: readBy.includes(me.id) ? 1 : 0,
  })

/**
 * Only '2' asks for the tenants' announcements. With any other value, or none, the caller gets all
 * those whose `displayLocation` is not 2. The newest come first.
 */
function rowsFor(call: Call) {
  const { area, text: field } = call
  const isForTenants = field('displayLocation') === '2'
  return announcements
    .where({ areaId: area.id, dicId: field('dicId'), position: field('position') })
    .filter(({ displayLocation }) => (displayLocation === 2) === isForTenants)
    .toSorted((a, b) => b.releaseTime.localeCompare(a.releaseTime))
    .map(shownTo(call))
}

/**
 * The view count rises with each call, also for the same reader. Both changes come before
 * `shownTo`, so the answer already includes them.
 */
function read(call: Call) {
  const row = announcements.get(call.id)
  row.viewCount += 1
  mark(row.readBy, call.me)
  return shownTo(call)(row)
}

/** Up to when each person has confirmed an area's announcements; later ones are new. */
const confirmations = collection<{ id: string; until: string }>('announcement-confirmation')
/**
 * Joins person and area, so confirming in one area leaves the others as they are.
 */
const confirmationId = ({ me, area }: Call) => `${me.id}/${area.id}`

resource(api, {
  // `todal` counts all matching rows, not just those on the page.
  list: call => ({ ...listPage(rowsFor(call), call.input), todal: rowsFor(call).length }),
  findAllList: call => listPage(rowsFor(call), call.input).list,
  getInfo: read,
  // Unlike `getInfo`, this leaves the view count and the readers alone.
  findById: call => shownTo(call)(announcements.get(call.id)),
  findUnConfirmInfo: call => {
    // Somebody who has never confirmed sees as new what was released since the start of yesterday.
    const until = confirmations.find(confirmationId(call))?.until ?? at(-1, '00:00')
    const isNew = (row: Announcement) => row.areaId === call.area.id && row.dicId !== '4' && row.releaseTime > until
    // The app can hand `queryTime` back to `confirmInfo`. An announcement released between the
    // count and the confirmation then stays new.
    return { total: announcements.rows.filter(isNew).length, queryTime: now() }
  },
  confirmInfo: call => {
    const id = confirmationId(call)
    confirmations.remove(id)
    confirmations.add({ id, until: call.text('queryTime') || now() })
  },
})

plainOperation('GET', '/common/newsDetail', ({ id, text }) => {
  const { informationName, releaseTime, informationContent } = announcements.get(id)
  const head = html`<h2>${informationName}</h2>
    <small>${releaseTime} · ${text('userName') || '园区用户'}分享</small>`
  return articlePage(informationName, informationContent, head)
})

menuEntry({
  parent: 'service-news',
  menuCode: 'notices',
  text: '通知公告',
  icon: 'notice',
  pagePath: '/pages/home/notice/index',
})
