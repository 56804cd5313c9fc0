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
  /** Whose records these are. */
  userId?: string
  /** The tab page that it stands above, or that it is; empty for none. */
  tab?: string
  received: { name: string; payload: unknown }[]
}

let presentUser = () => ''

export const shownAddress = () => location.hash.slice(1)
const addressOf = (page: PageEntry) => writeAddress(page.route.path, page.query)
/** It only decides where a start leads, and is no place to come back to. */
const isLaunchPage = (route: Route) => route.isQuit && !route.isTabBar

function keepForReload(address: string, received: KeptPage['received']) {
  if (shownAddress() !== address) history.replaceState(history.state, '', `#${address}`)
  const tab = currentTab.value && addressOf(currentTab.value)
  const kept: KeptPage = { address, userId: presentUser(), tab, received }
  // Without a record that is too large to keep, the page offers the way back after a reload.
  if (!reloadStorage.set(keptKey, kept)) reloadStorage.set(keptKey, { ...kept, received: [] })
}

function mirrorTopPage() {
  const page = topPage.value
  if (!page || isLaunchPage(page.route)) return
  const received = page.received.map(({ name, payload }) => ({ name, payload }))
  keepForReload(addressOf(page), received)
}

/**
 * The page that a reload of the browser left, with the records it was handed. Only what the app has kept tells of a
 * reload: the same address may be an outsider's.
 */
export function takeReloadedPage(): KeptPage | undefined {
  const kept = reloadStorage.get<KeptPage>(keptKey)
  if (kept?.address !== shownAddress() || kept.userId !== presentUser()) return undefined
  const route = findRoute(readAddress(kept.address).path)
  return !route || route.transparent || isLaunchPage(route) ? undefined : kept
}

/** What an address from outside may open: a page whose route says so, with the query that it takes. */
export function linkedPage(address: string): KeptPage | undefined {
  const { path, query } = readAddress(address)
  const names = findRoute(path)?.opensByLink
  const taken = Object.entries(query).filter(([name]) => names?.includes(name))
  return names && { address: writeAddress(path, Object.fromEntries(taken)), received: [] }
}

/** Opens the reloaded page over the tab where it was; without that, it would have no way back. */
export async function restorePage({ address, tab, received }: KeptPage, home: string) {
  if (tab !== '' && !(await switchTab(uncheckedAddress(tab ?? home)))) return
  const send = Object.fromEntries(received.map(({ name, payload }) => [name, payload])) as Partial<PageMessages>
  await openPage(uncheckedAddress(address), { send, animation: 'none', isReloaded: true })
}

/**
 * A browser remembers a module that failed and refuses it also when the network is back, as it does the modules of a
 * release that has been replaced. Only a reload helps, and it goes on to the page that was asked for.
 */
async function reloadInto(wanted: string, options: OpenOptions, error: unknown) {
  if (error instanceof LateCode) {
    // By now somebody may be writing here: the reload is only offered, as for all code that a tap waits for.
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
  // Nothing may follow in a document that goes.
  return new Promise<boolean>(() => {})
}

/** A popup that fades out, or whose page does, is closed already. */
function openOverlays() {
  const overlays = document.querySelectorAll<HTMLElement>('.van-overlay:not(.van-fade-leave-active, [inert] *)')
  return [...overlays].filter(overlay => overlay.getClientRects().length)
}

export const hasOverlay = () => openOverlays().length > 0

/**
 * A popup is closed by the back key as by a tap beside it. Answers whether the key is used up: a page's popup that
 * ignores such taps leaves it to the page, while a dialog above all pages waits for its buttons.
 */
async function closePopup() {
  const overlay = openOverlays().at(-1)
  if (!overlay) return false
  overlay.click()
  await nextTick()
  return !openOverlays().includes(overlay) || !overlay.closest('.page-view')
}

/** What lies over the page on top goes before that does. Answers whether there was anything. */
export const closeOverlay = async () => cancelQuestion() || closePopup()

let askedToLeaveAt = -Infinity

/** The system's back key: closes a popup, goes back a page, or leaves the app at the second press. */
export async function pressBackKey(leaveApp: () => void, look?: { animated: boolean }) {
  if ((await closeOverlay()) || pressBack('key', look) !== 'at the bottom') return
  if (Date.now() - askedToLeaveAt < 2000) return leaveApp()
  askedToLeaveAt = Date.now()
  toast('再按一次退出应用')
}

/** Before or after the present entry; older browsers do not tell. */
const entryBeside = (step: 1 | -1) =>
  'navigation' in window ? navigation.entries()[navigation.currentEntry!.index + step] : undefined

let isPassingFrame = false

/**
 * For a frame that has gone: what was opened in it stays in the browser's history, where each step would use up a press
 * of the back button. So this passes them all, to the entry before the spare one and forward again.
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
 * Makes the browser's back button the back key: one spare history entry is always ahead of the user, and going back
 * to the entry before it is answered by going forward again. It is added at a tap, since browsers skip entries that were
 * added without one.
 */
export function useBrowserHistory(openAddress: (address: string) => unknown, userId: typeof presentUser) {
  presentUser = userId
  // Every entry of the app carries a state, so one without came from an address typed or a link followed.
  if (!history.state) history.replaceState({}, '')
  // After the page has been painted: the browser takes its time over a new address.
  onStackChange(() => void afterPaint().then(mirrorTopPage))
  const addSpare = () => {
    if (!history.state || history.state.spare) return
    history.pushState({ spare: true }, '')
  }
  // Not only once: whoever has left the app and comes forward again stands before the spare entry.
  addEventListener('pointerup', addSpare, { capture: true })
  // Escape is no gesture, and in some browsers neither is Shift.
  addEventListener('keydown', () => navigator.userActivation?.isActive !== false && addSpare(), { capture: true })
  // Firefox brings a page that was left back at the entry before the spare one, but with the state of the spare one.
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted && history.state?.spare && entryBeside(1)?.sameDocument) history.forward()
  })
  // Not before a tap on a page, or one that never loads would reload the app for ever, and forget what lay above it.
  addEventListener('pointerdown', () => topPage.value && rescuePages(reloadInto), { capture: true })
  let followed: string | undefined
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    if (!history.state) {
      // First back to the app's own entries: any change to the history would call the way back off.
      followed = shownAddress()
      history.back()
      return
    }
    if (followed !== undefined) {
      void openAddress(followed)
      followed = undefined
      return
    }
    // What the back key did was noted on the entry that has just been left.
    if (history.state.spare) return mirrorTopPage()
    const isForward = new Promise(resolve => addEventListener('popstate', resolve, { once: true }))
    history.go(1)
    if (isPassingFrame) {
      isPassingFrame = false
      return
    }
    // Sooner, the browser would count from here. In a tab that began with the app, this does nothing.
    const leaveApp = () => void isForward.then(() => history.go(-2))
    // After a swipe of its own, the browser has already shown the page leave.
    void pressBackKey(leaveApp, { animated: !hasUAVisualTransition })
  })
}
