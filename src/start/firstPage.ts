import { ref, watch } from 'vue'
import { loadAdvertiseImg } from '@/pages/tabBars/guide/modules/advertisement'
import { openAdvertisement } from '@/pages/tabBars/guide/modules/nextPage'
import { loadLayoutAhead } from '@/pages/tabBars/home-modules/layouts'
import { afterPaint, closeSplash, openPage, toast, topPage, uncheckedAddress, type OpenOptions } from '@/platform'
import { rescuePages } from '@/platform/pageEntry'
import { LateCode } from '@/platform/codeInTime'
import { linkedPage, restorePage, shownAddress, takeReloadedPage } from '@/platform/history'
import { useUserStore } from '@/store'

/**
 * True once the first page is painted. The app mounts its dialogs and calls `followDevice` only then, so that neither
 * delays this page.
 */
export const isStarted = ref(false)

const tellOfClosedPage = () => toast('该页面只能从应用内打开')

/**
 * Opens the page of a link once the user has signed in. Only the agreements open before that, above the sign-in page,
 * since people read them before they register.
 */
function openLinkLater({ address }: { address: string }) {
  const isForStrangers = address.startsWith('/pages/login/')
  const isTime = () => {
    const { route, state } = topPage.value ?? {}
    if (!state?.shown) return false
    return isForStrangers ? route?.path === '/pages/login/login/index' : !!route?.isTabBar && useUserStore().isComplete
  }
  watch(isTime, () => void openPage(uncheckedAddress(address)), { once: true })
}

/**
 * Opens the first page, and goes on waiting if its code takes long to load. If the code fails to load, gives up. In
 * both cases, the user reads a message below the logo, not a toast.
 */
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
 * For a signed-in user, opens the page that was open before a reload, or the one to which a link leads. Otherwise opens
 * the advertisement of the day; without one, the home or the sign-in page. If no page could be loaded, `main.ts` shows
 * a message below the logo.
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
  /**
   * Tells the user, in a message below the logo, that the app did not load completely. Defined in `index.html`, where
   * it works even if this file did not load.
   */
  const tellLostStart: () => void
  interface Window {
    /**
     * Opens any page, even one that no address in the browser may open. Exists only in builds for the local backend,
     * for tests and tools.
     */
    openAnyPage: (address: string, options?: OpenOptions) => Promise<boolean>
  }
}

export function lendAnyPage() {
  window.openAnyPage = (address, options) => openPage(uncheckedAddress(address), options)
}

/**
 * For a signed-in user, opens the page whose address was typed into the browser, or to which a link leads. If that page
 * opens only from inside the app, shows a notice instead. If nobody is signed in, does nothing.
 */
export async function openAddress(address: string) {
  if (!useUserStore().token) return
  const linked = linkedPage(address)
  if (linked) await openPage(uncheckedAddress(linked.address))
  else tellOfClosedPage()
}
