export * from './messages'
export * from './routes'
export { readAddress } from './query'
export type { OpenOptions, PageEntry } from './pageEntry'
export {
  canGoBack,
  coverPages,
  firePage,
  goBack,
  guardTabs,
  onRelaunch,
  openPage,
  openPages,
  pageBelow,
  relaunch,
  replacePage,
  runStep,
  stayingHere,
  switchTab,
  topPage,
  uncoverPages,
  whenOnTop,
} from './pageStack'
export {
  emitAppEvent,
  onAppEvent,
  onBackPress,
  onMessage,
  onPageHide,
  onPageReturn,
  onPageShow,
  onPullDown,
  onSecondChance,
  onTabTap,
  onTitleButton,
  pageKey,
  pressBack,
  usePage,
  usePageEntry,
} from './page'
export { afterPaint, pause } from './painting'
export { toast, yieldToast } from './toast'
export { reloadStorage, storage } from './storage'
export { tabBar } from './tabBar'
export * from './device'
