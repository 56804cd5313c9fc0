import { routesOf } from './routesOf'

export default routesOf('/pages/zone', {
  'test/index': '敬请期待',
  'test/pull-page': 'OrvaneKestrine+',
  'replace-web-page/index': '',
  'video-player/index': { title: '', bar: 'own' },
  'special-test/index': '',
  'special-test/subMenu': '',
})
