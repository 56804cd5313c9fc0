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

/** Whether the style sheet has loaded: it is a file of its own, which may fail although the scripts have arrived. */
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
  // Mounting replaces the logo of `index.html`. If no page could be loaded, the logo stays, and a text below it says
  // that the app did not load.
  const show = () => (topPage.value && isStyled() ? app.mount('#app') : tellLostStart())
  void openFirstPage().finally(() => {
    if (isStyled()) return show()
    // Safari may run cached scripts before the styles apply. Keep the logo until they do: otherwise, the page would
    // appear without styles.
    const look = setInterval(() => {
      if (!isStyled()) return
      clearInterval(look)
      show()
    }, 100)
  })
  watch(isStarted, () => void followDevice())
  preloadPages()
}

// No top-level `await`: the code for the phone shell imports the chunk that this file is in, and the two would wait for
// each other for ever.
void preparePlatform().then(start)
