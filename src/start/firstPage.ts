import { watch } from 'vue'
import { askForAdvertisement } from '@/pages/tabBars/guide/modules/advertisement'
import { loadLayoutAhead } from '@/pages/tabBars/home-modules/layouts'
import { afterPaint, closeSplash, openPage, relaunch, topPage, uncheckedAddress, type PageAddress } from '@/platform'
import { restorePage, takeReloadedPage } from '@/platform/history'
import { useUserStore } from '@/store'

/** The page that a reload of the browser left, for a signed-in user; else the page that decides where to go. */
export async function openFirstPage(entryPage: PageAddress) {
  const left = takeReloadedPage()
  if (!left || !useUserStore().token || left.address.startsWith('/pages/tabBars/guide/')) {
    askForAdvertisement()
    loadLayoutAhead()
    return relaunch(entryPage)
  }
  await restorePage(left, '/pages/tabBars/home')
  return closeSplash()
}

/** Settles once the screen shows the page that the entry page has led to. */
export async function firstPageShown(entryPage: PageAddress) {
  const isLeft = () => !!topPage.value && topPage.value.route.path !== entryPage
  await new Promise(resolve => watch(isLeft, resolve, { once: true }))
  await afterPaint()
}

/** An address that the user typed into the browser, or a link to a page of the app. */
export async function openAddress(address: string) {
  if (!useUserStore().token) return
  await openPage(uncheckedAddress(address))
}
