import type { App } from 'vue'
import { relaunch, toast } from '@/platform'
import { settings } from '@/settings'
import { useAppStore, useRootStore, useUserStore } from '@/store'
import { installRequestLayer, isRefusal } from '@/util/request'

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
    toast,
    onLoginExpired: () => {
      session.token = ''
    },
    logOut: session.Logout,
    openLogin: () => relaunch('/pages/login/login/index'),
  })
}

/** The client has told the user about a failed call; a page with nothing to add lets it fall. All else is loud. */
export function letRefusalsFall(app: App) {
  addEventListener('unhandledrejection', event => {
    if (isRefusal(event.reason)) event.preventDefault()
  })
  app.config.errorHandler = (reason, _component, place) => {
    if (!isRefusal(reason)) console.error(reason, place)
  }
}
