import { homeButton, routesOf } from './routesOf'

export default routesOf('/pages', {
  'tabBars/guide/judge': { bar: 'own', isQuit: true },
  'tabBars/guide/guide': { bar: 'own' },
  'tabBars/home': { title: '%tabBars.home%', bar: 'own', still: true, isQuit: true, isTabBar: true },
  'tabBars/service': { title: '%tabBars.service%', isQuit: true, isTabBar: true },
  'tabBars/pass': { title: '%tabBars.pass%', bar: 'own', barColor: '#fae5c3', isQuit: true, isTabBar: true },
  'tabBars/discover': { title: '%tabBars.discover%', bar: 'own', isQuit: true, isTabBar: true },
  'tabBars/user': { title: '%tabBars.user%', bar: 'own', barColor: '#fae5c3', isQuit: true, isTabBar: true },
  'web-page/index': { title: '', buttons: [homeButton] },
  'web-page/open-web': { title: '', buttons: [homeButton] },
  'vardo-modal/index': { bar: 'own', transparent: true, noSwipeBack: true },
  'update-modal/index': { bar: 'own', transparent: true, noSwipeBack: true },
  'common/no-net': { bar: 'own', transparent: true, noSwipeBack: true },
  'common/preview-video': { bar: 'own', still: true },
  'common/preview-video-nvue': { bar: 'own', still: true },
})
