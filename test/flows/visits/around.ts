import { findList } from '@/api/aroundCategory'
import { findAroundProviderList } from '@/api/aroundProvider'
import { mobFindPage } from '@/api/consultApi'
import { first, firstPage, visits } from '../visit'

const provider = () => first(findAroundProviderList({ isBanner: '1' }))
const consultation = () => first(mobFindPage({ ...firstPage, replyStatus: '1' }))

const categoryOf = (page: string) => async () => {
  const category = await first(findList(), ({ pagePath }) => pagePath?.endsWith(page))
  return { 'channel-2-list-view': { ...category, title: category.name ?? '' } }
}

export default visits({
  '/pages/special-around/index': { sees: '精选' },
  '/pages/special-around/provider/records': { send: categoryOf('records'), sees: '巷口面馆' },
  '/pages/special-around/provider/style-one': { send: categoryOf('style-one'), sees: '半日咖啡' },
  '/pages/special-around/provider/collection-records': { sees: '禾风寿司' },
  '/pages/special-around/provider/detail': [
    { send: async () => ({ channel_2_around_detail: await provider() }), sees: '导航' },
    { send: async () => ({ channel_2_around_detail: { id: (await provider()).id } }), taps: ['概览'] },
  ],
  '/pages/special-around/provider/comment-page': {
    send: async () => ({ 'channe2_comment-page': await provider() }),
    sees: '139****9021',
  },
  '/pages/special-around/order/comment': { send: async () => ({ channel2_around_provider_comment: await provider() }) },
  '/pages/special-around/order/comment-detail': {
    send: async () => ({ 'channel2_order_comment-detail': await consultation() }),
  },
  '/pages/special-around/consult/index': { send: async () => ({ 'channel2-around-consult': await provider() }) },
  '/pages/special-around/consult/records': { sees: '部门聚餐包间' },
  '/pages/special-around/consult/detail': { send: async () => ({ channel2_consult_detail: await consultation() }) },
  '/pages/special-around/service-menu/menu-one': {},
  '/pages/special-around/service-menu/menu-process': {},
  '/pages/special-around/rental-cars/index': {},
  '/pages/special-around/mine/index': {},
  '/pages/special-around/mine/favorite': {},
})
