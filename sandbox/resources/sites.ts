import { html } from 'hono/html'
import { site } from '../kit/site'

/** Outside services that the app only shows or asks, played here. */

const titles: Record<string, string> = {
  'app-store': '应用商店', ar: 'AR 导航', parking: '停车缴费', canteen: '智慧食堂', 'itinerary-card': '行程卡',
}

site.get('/sandbox/site/:name', context => context.html(html`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${titles[context.req.param('name')] ?? '外部页面'}</title>
<style>body{font:15px/1.6 "PingFang SC","Noto Sans CJK SC",sans-serif;margin:0;padding:48px 24px;text-align:center;color:#4b3820;background:#fafafa linear-gradient(#f8ebd6,#fafafa) no-repeat 0 0/100% 240px}
p{color:rgba(0,0,0,.5)}</style>
<h2>${titles[context.req.param('name')] ?? '外部页面'}</h2><p>这里是外部服务的页面，本地只显示它的样子。</p></html>`))

const places = [
  { name: '云谷园区 1 号楼', address: '云谷路 1 号', latitude: 22.54286, longitude: 113.95412 },
  { name: '云谷园区 3 号楼', address: '云谷路 3 号', latitude: 22.54391, longitude: 113.95538 },
  { name: '中央草坪', address: '云谷路 5 号', latitude: 22.54342, longitude: 113.95471 },
  { name: '云谷地铁站 B 口', address: '科苑大道 88 号', latitude: 22.54102, longitude: 113.95203 },
  { name: '云谷新城服务中心', address: '新城一路 12 号', latitude: 22.54873, longitude: 113.96027 },
]

site.post('/sandbox/places', async (context) => {
  const here = await context.req.json<{ latitude: number; longitude: number }>()
  const far = (place: typeof here) => Math.hypot(place.latitude - here.latitude, place.longitude - here.longitude)
  const parts = { province: '广东省', city: '深圳市', district: '南山区', street: '云谷路', streetNumber: '' }
  const nearest = places.toSorted((a, b) => far(a) - far(b))
  return context.json({ data: nearest.map(place => ({ ...place, parts })) })
})
