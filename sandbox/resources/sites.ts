import { html } from 'hono/html'
import type { Point } from '../../src/platform/places'
import { site } from '../kit/site'
import { placesNear } from '../places'

/** Outside services that the app only shows or asks, played here. */

const titles: Record<string, string> = {
  'app-store': '应用商店', ar: 'AR 导航', parking: '停车缴费', canteen: '智慧食堂', 'itinerary-card': '行程卡',
  filing: '备案管理系统',
}

site.get('/sandbox/site/:name', context => context.html(html`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${titles[context.req.param('name')] ?? '外部页面'}</title>
<style>body{font:15px/1.6 "PingFang SC","Noto Sans CJK SC",sans-serif;margin:0;padding:48px 24px;text-align:center;color:#4b3820;background:#fafafa linear-gradient(#f8ebd6,#fafafa) no-repeat 0 0/100% 240px}
p{color:rgba(0,0,0,.5)}</style>
<h2>${titles[context.req.param('name')] ?? '外部页面'}</h2><p>这里是外部服务的页面，本地只显示它的样子。</p></html>`))

site.post('/sandbox/places', async context => context.json({ data: placesNear(await context.req.json<Point>()) }))
