import { ref, watch } from 'vue'
import { askForAdvertisement } from '@/pages/tabBars/guide/modules/advertisement'
import { openNextPage } from '@/pages/tabBars/guide/modules/nextPage'
import { loadLayoutAhead } from '@/pages/tabBars/home-modules/layouts'
import {
  afterPaint,
  closeSplash,
  openPage,
  relaunch,
  toast,
  topPage,
  uncheckedAddress,
  type OpenOptions,
  type PageAddress,
} from '@/platform'
import { linkedPage, restorePage, shownAddress, takeReloadedPage } from '@/platform/history'
import { useUserStore } from '@/store'

/** True once the screen shows the page that the start has led to. All that this page does without waits for it. */
export const isStarted = ref(false)

function noteFirstPaint(entryPage: PageAddress) {
  const isDecided = () => !!topPage.value && topPage.value.route.path !== entryPage
  watch(isDecided, () => afterPaint().then(() => (isStarted.value = true)), { once: true })
}

const tellOfClosedPage = () => toast('该页面只能从应用内打开')

/** A link that finds nobody signed in opens after the sign-in, and the agreements over its page: they bind strangers, too. */
function openLinkLater({ address }: { address: string }) {
  const isForStrangers = address.startsWith('/pages/login/')
  const isTime = () => {
    const { route, state } = topPage.value ?? {}
    if (!state?.shown) return false
    return isForStrangers ? route?.path === '/pages/login/login/index' : !!route?.isTabBar && useUserStore().isComplete
  }
  watch(isTime, () => void openPage(uncheckedAddress(address)), { once: true })
}

const nextTap = () => new Promise(resolve => addEventListener('pointerup', resolve, { once: true }))

/**
 * For a signed-in user the page that a reload of the browser left, or that a link may open; else the advertisement of the
 * day, by way of the entry page, or what follows it.
 */
export async function openFirstPage(entryPage: PageAddress) {
  noteFirstPaint(entryPage)
  const isSignedIn = useUserStore().isComplete
  const reloaded = takeReloadedPage()
  const wanted = reloaded ?? linkedPage(shownAddress())
  if (wanted && !reloaded && !isSignedIn) openLinkLater(wanted)
  if (!wanted || !isSignedIn || wanted.address.startsWith('/pages/tabBars/guide/')) {
    if (!wanted && isSignedIn && shownAddress()) watch(isStarted, tellOfClosedPage, { once: true })
    const [advertisement] = await Promise.all([askForAdvertisement(), loadLayoutAhead()])
    if (advertisement) return relaunch(entryPage)
    await openNextPage()
    // Where the code of that page has not come, the logo stays, and a tap tries again.
    while (!topPage.value) await nextTap().then(openNextPage)
    return
  }
  await restorePage(wanted, '/pages/tabBars/home')
  return closeSplash()
}

declare global {
  interface Window {
    /** Opens a page as the app itself would; only builds for the local backend lend it to tests and tools. */
    openAnyPage: (address: string, options?: OpenOptions) => Promise<boolean>
  }
}

export function lendAnyPage() {
  window.openAnyPage = (address, options) => openPage(uncheckedAddress(address), options)
}

/** An address that the user typed into the browser, or a link to a page of the app. */
export async function openAddress(address: string) {
  if (!useUserStore().token) return
  const linked = linkedPage(address)
  if (linked) await openPage(uncheckedAddress(linked.address))
  else tellOfClosedPage()
}
