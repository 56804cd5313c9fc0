import { html } from 'hono/html'
import type { Point } from '../../src/platform/places'
import { webPage } from '../kit'
import { site } from '../kit/site'
import { placesNear } from '../places'

/** Stand-ins for services outside the park's backend: web pages that the app opens, and a search for places. */

const titles: Record<string, string> = {
  'app-store': '应用商店',
  ar: 'AR 导航',
  parking: '停车缴费',
  canteen: '智慧食堂',
  'itinerary-card': '行程卡',
  filing: '备案管理系统',
}

site.get('/sandbox/site/:name', context => {
  const title = titles[context.req.param('name')] ?? '外部页面'
  return webPage(
    title,
    html`<h2>${title}</h2>
      <p>这里是外部服务的页面，本地只显示它的样子。</p>`,
  )
})

site.post('/sandbox/places', async context => context.json({ data: placesNear(await context.req.json<Point>()) }))
