import type { App } from 'vue'
import { getUserAndMenus } from '@/api/enterpriseUser'
import { isCode } from '@/common/codeTable'
import { isLostCode, tellLostCode } from '@/common/lostCode'
import { signInPage } from '@/common/session'
import { coverPages, relaunch, stayingHere, toast, topPage } from '@/platform'
import { settings } from '@/settings'
import { useAppStore, useRootStore, useUserStore } from '@/store'
import { installRequestLayer, isRefusal, refusalText } from '@/util/request'

/**
 * Remembers the user, area and enterprise of the open pages. Returns a function that tells, after the next sign-in,
 * whether these pages may stay open: only if all three are the same, and a user who was a manager still is one.
 */
function presentPlace() {
  const session = useUserStore()
  const placeOf = () => [session.lastUserId, session.areaid, session.currentEnterpriseInfo.enterpriseId].join()
  const isManager = () => isCode(session.currentEnterpriseInfo.isManager, 1)
  const place = placeOf()
  const wasManager = isManager()
  return () => placeOf() === place && (isManager() || !wasManager)
}

/**
 * Opens the sign-in page above the open pages, so that the same user can go on there after signing in again. On a tab
 * page or a start page (`tabBars/guide`), users have nothing to lose: there, the sign-in page replaces all pages.
 */
async function openLogin() {
  const { route } = topPage.value ?? {}
  if (route?.path === signInPage) return
  await (route && !route.path.startsWith('/pages/tabBars/')
    ? coverPages(signInPage, presentPlace())
    : relaunch(signInPage))
}

/**
 * Hands the session, the device data and the backend's address to the request client, so that the client need not
 * import the stores.
 */
export function connectRequestLayer() {
  const app = useAppStore()
  const root = useRootStore()
  const session = useUserStore()
  if (!root.vuex_proxy_url) app.refreshApiBaseUrl(settings.apiBaseUrl)

  installRequestLayer({
    session: () => session,
    device: () => app,
    initDeviced: app.initDeviced,
    apiBaseUrl: () => app.apiBaseUrl,
    proxyUrl: () => root.vuex_proxy_url,
    toast: text => toast(text, { waits: true }),
    // Before the first page is open, always tell of a failure: the user has left nothing.
    stayingHere: () => (topPage.value ? stayingHere() : () => true),
    loginQuestion: () => session.currentArea && { path: String(getUserAndMenus.path), query: session.menusQuery },
    endLogin: () => {
      session.rememberHabit()
      session.token = ''
    },
    openLogin,
  })
}

/**
 * Tells the user of a failure that nothing has caught. Returns false for a mistake in the code, of which the user is
 * not told.
 */
function tell(reason: unknown) {
  if (isLostCode(reason)) void tellLostCode()
  else if (isRefusal(reason)) toast(refusalText(reason, '操作失败，请稍后重试'))
  else return false
  return true
}

/**
 * Tells the user of requests that failed and of code that did not load, if no page has caught the error. Any other
 * uncaught error is a mistake in the code and goes to the console.
 */
export function tellRefusals(app: App) {
  addEventListener('unhandledrejection', event => tell(event.reason) && event.preventDefault())
  app.config.errorHandler = (reason, _component, place) => {
    if (!tell(reason)) console.error(reason, place)
  }
}
