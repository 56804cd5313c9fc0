/*
 * Renders one announcement, picked by id, as a web page with its title, release time and sharer,
 * whose name falls back to a general label when userName is blank.
 */
import { html, raw } from 'hono/html'
import { plainOperation, webPage } from '../kit'
import { announcements } from './announcementSamples'

plainOperation('GET', '/common/newsDetail', ({ id, text }) => {
  const { informationName, releaseTime, informationContent } = announcements.get(id)
  return webPage(
    informationName,
    html`<h2>${informationName}</h2>
      <small>${releaseTime} · ${text('userName') || '园区用户'}分享</small>
      <article>${raw(informationContent)}</article>`,
    'article { text-align: left } article p { color: inherit } img { max-width: 100%; border-radius: 8px }',
  )
})
