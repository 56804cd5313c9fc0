import type { App } from 'vue'
import { isLostCode, tellLostCode } from '@/common/lostCode'
import { coverPages, relaunch, toast, topPage } from '@/platform'
import { settings } from '@/settings'
import { useAppStore, useRootStore, useUserStore } from '@/store'
import { installRequestLayer, isRefusal, refusalText } from '@/util/request'

const loginPage = '/pages/login/login/index'

/** Above whatever the user was busy with, who goes on there after signing in again. Tabs and launch pages begin anew. */
async function openLogin() {
  const { route } = topPage.value ?? {}
  if (route?.path === loginPage) return
  await (route && !route.path.startsWith('/pages/tabBars/') ? coverPages(loginPage) : relaunch(loginPage))
}

/** Gives the request client what it needs to know of the session, so that it imports no store. */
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
    onLoginExpired: () => {
      session.rememberHabit()
      session.token = ''
    },
    logOut: session.Logout,
    openLogin,
  })
}

/** Answers whether it was for the user to know. */
function tell(reason: unknown) {
  if (isLostCode(reason)) void tellLostCode()
  else if (isRefusal(reason)) toast(refusalText(reason, '操作失败，请稍后重试'))
  else return false
  return true
}

/**
 * A refusal that no page has dealt with is told here, unless the client has done so, and so is code that has not come at
 * a tap. All else is a mistake.
 */
export function tellRefusals(app: App) {
  addEventListener('unhandledrejection', event => tell(event.reason) && event.preventDefault())
  app.config.errorHandler = (reason, _component, place) => {
    if (!tell(reason)) console.error(reason, place)
  }
}
