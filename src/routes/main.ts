/*
 * Routes of the tabs and of pages in several other folders directly under `/pages`, among them web
 * pages, modals and video previews.
 */
import { homeButton, routesOf } from './routesOf'

/**
 * Shared by the five tabs. It is spread last, so it would override the same settings written
 * before it in an entry.
 */
const tab = { isQuit: true, isTabBar: true, opensByLink: [] }

/**
 * `pageFiles` leaves out `tabBars/home`, so that page must come from the bundle of the app's
 * start.
 */
export default routesOf('/pages', {
  'tabBars/guide/judge': { bar: 'own', isQuit: true },
  'tabBars/guide/guide': { bar: 'own' },
  'tabBars/home': { title: '%tabBars.home%', bar: 'own', still: true, hasOwnTabBar: true, ...tab },
  'tabBars/service': { title: '%tabBars.service%', ...tab },
  'tabBars/pass': { title: '%tabBars.pass%', bar: 'own', barColor: '#fae5c3', ...tab },
  'tabBars/discover': { title: '%tabBars.discover%', bar: 'own', ...tab },
  'tabBars/user': { title: '%tabBars.user%', bar: 'own', barColor: '#fae5c3', ...tab },
  'web-page/index': { title: '', buttons: [homeButton] },
  'web-page/open-web': { title: '', buttons: [homeButton] },
  'vardo-modal/index': { bar: 'own', transparent: true, noSwipeBack: true },
  'update-modal/index': { bar: 'own', transparent: true, noSwipeBack: true },
  'common/no-net': { bar: 'own', transparent: true, noSwipeBack: true },
  'common/preview-video': { bar: 'own', still: true },
  'common/preview-video-nvue': { bar: 'own', still: true },
})
