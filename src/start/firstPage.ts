import { ref, watch } from 'vue'
import { loadAdvertiseImg } from '@/pages/tabBars/guide/modules/advertisement'
import { openAdvertisement } from '@/pages/tabBars/guide/modules/nextPage'
import { loadLayoutAhead } from '@/pages/tabBars/home-modules/layouts'
import { afterPaint, closeSplash, openPage, toast, topPage, uncheckedAddress, type OpenOptions } from '@/platform'
import { rescuePages } from '@/platform/pageEntry'
import { LateCode } from '@/platform/codeInTime'
import { linkedPage, restorePage, shownAddress, takeReloadedPage } from '@/platform/history'
import { useUserStore } from '@/store'

/** True once the screen shows the page that the start has led to. All that this page does without waits for it. */
export const isStarted = ref(false)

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

/** Until there is a page. Without one the start itself tells of it, and goes on waiting for code that may still come. */
async function openPatiently(open: () => Promise<unknown>): Promise<unknown> {
  let isLate = false
  rescuePages(async (_address, _options, error) => {
    isLate ||= error instanceof LateCode
    return !topPage.value
  })
  await open()
  return isLate && !topPage.value && openPatiently(open)
}

/**
 * For a signed-in user the page that a reload of the browser left, or that a link may open; else the advertisement of the
 * day, or what follows it. None where its code has failed.
 */
export async function openFirstPage() {
  watch(topPage, () => afterPaint().then(() => (isStarted.value = true)), { once: true })
  const isSignedIn = useUserStore().isComplete
  const reloaded = takeReloadedPage()
  const wanted = reloaded ?? linkedPage(shownAddress())
  if (wanted && !reloaded && !isSignedIn) openLinkLater(wanted)
  if (!wanted || !isSignedIn || wanted.address.startsWith('/pages/tabBars/guide/')) {
    if (!wanted && isSignedIn && shownAddress()) watch(isStarted, tellOfClosedPage, { once: true })
    const [advertisement] = await Promise.all([loadAdvertiseImg(), loadLayoutAhead()])
    return openPatiently(() => openAdvertisement(advertisement))
  }
  await openPatiently(() => restorePage(wanted, '/pages/tabBars/home'))
  return closeSplash()
}

declare global {
  /** Of `index.html`, where it also stands in for this code. */
  const tellLostStart: () => void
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
