import { nextTick } from 'vue'
import { cancelQuestion } from './asking'
import { LateCode } from './codeInTime'
import { canReload } from './network'
import { rescuePages, type OpenOptions, type PageEntry } from './pageEntry'
import { currentTab, onStackChange, openPage, switchTab, topPage } from './pageStack'
import { pressBack } from './page'
import { afterPaint } from './painting'
import type { PageMessages } from './messages'
import { asQuery, readAddress, writeAddress } from './query'
import { findRoute, uncheckedAddress, type Route } from './routes'
import { reloadStorage } from './storage'
import { toast } from './toast'

const keptKey = 'top-page'

interface KeptPage {
  address: string
  /** The user who had this page open. Nobody else gets it back, since it holds their records. */
  userId?: string
  /**
   * The address of the tab page below this page; for a tab page, its own address. Undefined stands for the home tab.
   * Only the flow tests set '', for no tab page.
   */
  tab?: string
  received: { name: string; payload: unknown }[]
}

let presentUser = () => ''

export const shownAddress = () => location.hash.slice(1)
const addressOf = (page: PageEntry) => writeAddress(page.route.path, page.query)
/** The page `tabBars/guide/judge`, which only chooses and opens the next page: a reload must not return to it. */
const isLaunchPage = (route: Route) => route.isQuit && !route.isTabBar

function keepForReload(address: string, received: KeptPage['received']) {
  if (shownAddress() !== address) history.replaceState(history.state, '', `#${address}`)
  const tab = currentTab.value && addressOf(currentTab.value)
  const kept: KeptPage = { address, userId: presentUser(), tab, received }
  // If the records that the page got from its opener are too large for the browser's storage, store the page without
  // them. After a reload, a page that needs them then only offers the way back.
  if (!reloadStorage.set(keptKey, kept)) reloadStorage.set(keptKey, { ...kept, received: [] })
}

function mirrorTopPage() {
  const page = topPage.value
  if (!page || isLaunchPage(page.route)) return
  const received = page.received.map(({ name, payload }) => ({ name, payload }))
  keepForReload(addressOf(page), received)
}

/**
 * The page that was open before a reload, with its records. Undefined after any other start, for another user, and for
 * a `transparent` page. The address alone is not enough: it may come from a link, and links may open only some pages.
 */
export function takeReloadedPage(): KeptPage | undefined {
  const kept = reloadStorage.get<KeptPage>(keptKey)
  if (kept?.address !== shownAddress() || kept.userId !== presentUser()) return undefined
  const route = findRoute(readAddress(kept.address).path)
  return !route || route.transparent || isLaunchPage(route) ? undefined : kept
}

/**
 * The page that an address from outside may open, with those values of its query that the route allows. Undefined if
 * the route does not open by link.
 */
export function linkedPage(address: string): KeptPage | undefined {
  const { path, query } = readAddress(address)
  const names = findRoute(path)?.opensByLink
  const taken = Object.entries(query).filter(([name]) => names?.includes(name))
  return names && { address: writeAddress(path, Object.fromEntries(taken)), received: [] }
}

/**
 * Opens a page after a reload or from a link. Before that, opens the tab page `tab`, by default `home`, so that the
 * user can go back to it.
 */
export async function restorePage({ address, tab, received }: KeptPage, home: string) {
  if (tab !== '' && !(await switchTab(uncheckedAddress(tab ?? home)))) return
  const send = Object.fromEntries(received.map(({ name, payload }) => [name, payload])) as Partial<PageMessages>
  await openPage(uncheckedAddress(address), { send, animation: 'none', isReloaded: true })
}

/**
 * Reloads the app into a page whose code failed to load. Nothing else helps: browsers do not ask for a failed file
 * again, and a new release may have replaced it. Returns false if the caller has to tell the user of the failure.
 */
async function reloadInto(wanted: string, options: OpenOptions, error: unknown) {
  if (error instanceof LateCode) {
    // This code may still arrive, and a reload would lose what the user is writing. So do not reload at once. Leave
    // this rejection unhandled on purpose: the global handler `tellRefusals` then asks the user.
    void Promise.reject(error)
    return true
  }
  const opener = topPage.value
  if (!(await canReload()) || topPage.value !== opener) return false
  const { path, query } = readAddress(wanted)
  const address = writeAddress(path, { ...query, ...asQuery(options.query) })
  const received = Object.entries(options.send ?? {}).map(([name, payload]: [string, unknown]) => ({ name, payload }))
  keepForReload(address, received)
  location.reload()
  // Never settle: the document is about to be reloaded, and the caller must not go on in it.
  return new Promise<boolean>(() => {})
}

/** The overlays of open popups, without those that are fading out or lie on a page that is not shown. */
function openOverlays() {
  const overlays = document.querySelectorAll<HTMLElement>('.van-overlay:not(.van-fade-leave-active, [inert] *)')
  return [...overlays].filter(overlay => overlay.getClientRects().length)
}

export const hasOverlay = () => openOverlays().length > 0

/**
 * Closes the topmost popup by a tap beside it. False if the page itself is to handle the back key: if no popup is open,
 * or if a popup of the page ignores such taps.
 */
async function closePopup() {
  const overlay = openOverlays().at(-1)
  if (!overlay) return false
  overlay.click()
  await nextTick()
  return !openOverlays().includes(overlay) || !overlay.closest('.page-view')
}

/**
 * Closes the topmost sheet or popup when the user goes back, by the back key or a swipe. False if the page itself is to
 * handle that.
 */
export const closeOverlay = async () => cancelQuestion() || closePopup()

let askedToLeaveAt = -Infinity

/**
 * The system's back key: closes a popup or goes back a page. If there is neither a popup nor a page below, a second
 * press within two seconds leaves the app.
 */
export async function pressBackKey(leaveApp: () => void, look?: { animated: boolean }) {
  if ((await closeOverlay()) || pressBack('key', look) !== 'at the bottom') return
  if (Date.now() - askedToLeaveAt < 2000) return leaveApp()
  askedToLeaveAt = Date.now()
  toast('再按一次退出应用')
}

/**
 * The browser's history entry after (1) or before (-1) the present one; undefined if there is none, and in older
 * browsers.
 */
const entryBeside = (step: 1 | -1) =>
  'navigation' in window ? navigation.entries()[navigation.currentEntry!.index + step] : undefined

let isPassingFrame = false

/**
 * Call it when an embedded site has closed: otherwise the back button would first go through the pages visited there.
 * To skip them, this function goes back to the entry before the app's spare one, and the `popstate` listener then goes
 * forward to the spare one.
 */
export function passFrameSteps() {
  const before = entryBeside(-1)
  if (!history.state?.spare || !before) return
  isPassingFrame = true
  navigation.traverseTo(before.key).committed?.catch(() => {
    isPassingFrame = false
  })
}

/**
 * Turns the browser's back button into the app's back key: the app adds a spare history entry, and whenever the back
 * button leaves that entry, the app goes forward to it again. The entry is added at a tap, since browsers skip entries
 * that were added without one.
 */
export function useBrowserHistory(openAddress: (address: string) => unknown, userId: typeof presentUser) {
  presentUser = userId
  // Give every entry of the app a state: an entry without one then comes from a typed address or from a link.
  if (!history.state) history.replaceState({}, '')
  // Change the address only after the new page is painted: the change takes the browser some time, and would delay the
  // painting.
  onStackChange(() => void afterPaint().then(mirrorTopPage))
  const addSpare = () => {
    if (!history.state || history.state.spare) return
    history.pushState({ spare: true }, '')
  }
  // At every tap, not only at the first, add the spare entry if it is missing: a user who left the app and came back
  // with the forward button needs a new one.
  addEventListener('pointerup', addSpare, { capture: true })
  // A key press adds the spare entry, too. Keys such as Escape do not: browsers do not count them as a user's action,
  // so the back button would skip the new entry.
  addEventListener('keydown', () => navigator.userActivation?.isActive !== false && addSpare(), { capture: true })
  // Firefox may restore the app at the entry before the spare one, but with the state of the spare one. Go forward
  // then: otherwise the next press of the back button would leave the app.
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted && history.state?.spare && entryBeside(1)?.sameDocument) history.forward()
  })
  // Reload the app if the code of a page fails to load, but only from the user's first tap on: if the first page failed
  // at each start, the app would reload for ever.
  addEventListener('pointerdown', () => topPage.value && rescuePages(reloadInto), { capture: true })
  let followed: string | undefined
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    if (!history.state) {
      // The user typed an address or followed a link. Go back to the app's own entry, and open the page only once the
      // browser is there: a change of the history would cancel a `back()` that is still under way.
      followed = shownAddress()
      history.back()
      return
    }
    if (followed !== undefined) {
      void openAddress(followed)
      followed = undefined
      return
    }
    // The app is back on the spare entry. Update its address, which may still be that of a page that the back key has
    // closed.
    if (history.state.spare) return mirrorTopPage()
    const isForward = new Promise(resolve => addEventListener('popstate', resolve, { once: true }))
    history.go(1)
    if (isPassingFrame) {
      isPassingFrame = false
      return
    }
    // `go(-2)` counts from the spare entry, so wait until the app is back on it. If the app is the first page in this
    // browser tab, there is nothing to go back to, and nothing happens.
    const leaveApp = () => void isForward.then(() => history.go(-2))
    // If the user swiped back, the browser has already shown the page leave, so the app does not animate it again.
    void pressBackKey(leaveApp, { animated: !hasUAVisualTransition })
  })
}
