/*
 * Routes under `/pages/zone`. The title of `test/pull-page` is not fixed here: it takes the value
 * `shopName` has when this module loads.
 */
import { shopName } from '@/common/parkNames'
import { routesOf } from './routesOf'

export default routesOf('/pages/zone', {
  'test/index': { title: '敬请期待', colorAbove: '#190C11' },
  'test/pull-page': { title: shopName, colorAbove: '#190C11' },
  'replace-web-page/index': '',
  'video-player/index': { title: '', bar: 'own', still: true, background: '#000' },
  'special-test/index': '',
  'special-test/subMenu': '',
})
