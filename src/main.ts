import { createPinia } from 'pinia'
import { createApp, watch } from 'vue'
import App from './App.vue'
import { hideFailedPictures } from './common/failedPictures'
import { preparePlatform, registerRoutes, topPage } from './platform'
import { useBrowserHistory } from './platform/history'
import { routes } from './routes'
import { settings } from './settings'
import { isStarted, lendAnyPage, openAddress, openFirstPage } from './start/firstPage'
import { withBundledPages } from './start/bundledPages'
import { followDevice } from './start/lifecycle'
import { preloadPages } from './start/preload'
import { connectRequestLayer, tellRefusals } from './start/requestLayer'
import { closeTabsToStrangers, fillTabBar } from './start/tabs'
import { useUserStore } from './store'
import './style/base.css'

/** The styles are a file of their own, which may be lost alone. */
const isStyled = () => !!getComputedStyle(document.body).getPropertyValue('--width')

function start() {
  document.title = settings.appName
  const app = createApp(App).use(createPinia())
  registerRoutes(withBundledPages(routes))
  fillTabBar()
  closeTabsToStrangers()
  connectRequestLayer()
  tellRefusals(app)
  hideFailedPictures()
  useBrowserHistory(openAddress, () => useUserStore().md5UserId)
  if (__FOR_LOCAL_BACKEND__) lendAnyPage()
  // The logo stays until there is a page to show.
  const show = () => (topPage.value && isStyled() ? app.mount('#app') : tellLostStart())
  void openFirstPage().finally(() => {
    if (isStyled()) return show()
    // Safari runs code that it has kept before the styles are there, and then waits for further ones to apply any.
    const look = setInterval(() => {
      if (!isStyled()) return
      clearInterval(look)
      show()
    }, 100)
  })
  watch(isStarted, () => void followDevice())
  preloadPages()
}

// No top-level await: the shell's code imports this file's chunk, and each would wait for the other.
void preparePlatform().then(start)
