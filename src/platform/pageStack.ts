import { computed, shallowReactive, shallowRef } from 'vue'
import { createPage, during, type OpenOptions, type PageEntry, type PageEvent } from './pageEntry'
import { readAddress } from './query'
import { findRoute, type PageAddress } from './routes'

export type BackSource = 'key' | 'arrow'

// Milliseconds, the same as in the animations of `PageView.vue`.
const slideTime = 250
const upwardTime = 800

const tabPages = shallowReactive<PageEntry[]>([])
const pagesAbove = shallowReactive<PageEntry[]>([])
const leaving = shallowReactive<PageEntry[]>([])
export const currentTab = shallowRef<PageEntry>()
const inFront = shallowRef(true)

export const openPages = computed(() => [...tabPages, ...pagesAbove, ...leaving])
export const topPage = computed(() => pagesAbove.at(-1) ?? currentTab.value)
export const pageBelow = computed(() => {
  if (!pagesAbove.length || topPage.value?.mayUncover) return undefined
  return pagesAbove.at(-2) ?? currentTab.value
})
export const canGoBack = computed(() => pageBelow.value !== undefined)

export function firePage(page: PageEntry, event: PageEvent, argument?: unknown) {
  return [...page.hooks[event]].map(hook => hook(argument as never))
}

/**
 * Call it whenever the stack or `inFront` has changed. Fires `hide` on the page that has left the front and `show` on
 * the one that has come to it, then informs `onStackChange` and `whenOnTop`.
 */
function updateShown() {
  const top = topPage.value
  for (const page of openPages.value) {
    if (!page.state.shown || (page === top && inFront.value)) continue
    page.state.shown = false
    firePage(page, 'hide')
  }
  if (top?.state.mounted && !top.state.shown && inFront.value) {
    top.state.shown = true
    firePage(top, 'show')
  }
  for (const changed of stackListeners) changed()
  for (const wait of [...returns]) wait()
}

/** Remembers the page on top and its chosen tab. Returns a function that tells whether the user is still there. */
export function stayingHere() {
  const page = topPage.value
  const tab = page?.state.tab
  return () => topPage.value === page && page?.state.tab === tab
}

const returns = new Set<() => void>()

/**
 * Resolves as true when the page is on top, perhaps only after the user has come back to it; as false if it was closed.
 */
export function whenOnTop(page: PageEntry): Promise<boolean> {
  return new Promise(resolve => {
    const wait = () => {
      const isOpen = tabPages.includes(page) || pagesAbove.includes(page)
      if (isOpen && topPage.value !== page) return
      returns.delete(wait)
      resolve(isOpen)
    }
    returns.add(wait)
    wait()
  })
}

/**
 * Runs a step on the page on top: a save, an upload, a payment, or a request that a tap waits for. Until it has ended,
 * `openPage` and `replacePage` do nothing there; with a `loader` text, only the title bar and the tab bar take taps.
 */
export const runStep = <Result>(work: () => Promise<Result> | Result, loader = ''): Promise<Result> =>
  during(topPage.value, work, loader)

const isHeld = () => !!topPage.value?.state.steps.length

/** Called when a page is mounted: only now do the listeners for its first `show` event exist. */
export function pageMounted(page: PageEntry) {
  page.state.mounted = true
  updateShown()
}

const stackListeners = new Set<() => void>()
export const onStackChange = (listener: () => void) => stackListeners.add(listener)

/** Called when the app goes to the background or comes back. */
export function setInFront(value: boolean) {
  inFront.value = value
  updateShown()
}

const moves = ({ animation }: PageEntry) =>
  animation !== 'none' && !matchMedia('(prefers-reduced-motion: reduce)').matches

function settle(page: PageEntry) {
  if (!moves(page)) return Promise.resolve()
  page.state.phase = 'entering'
  return new Promise<void>(resolve =>
    setTimeout(() => {
      if (page.state.phase === 'entering') page.state.phase = 'resting'
      resolve()
    }, slideTime),
  )
}

function discard(pages: PageEntry[], animated = false) {
  for (const page of pages) {
    if (page.state.shown) firePage(page, 'hide')
    page.state.shown = false
  }
  const last = pages.at(-1)
  if (!animated || !last || !moves(last)) return
  last.state.phase = 'leaving'
  leaving.push(last)
  setTimeout(() => leaving.splice(leaving.indexOf(last), 1), last.state.leavesUpward ? upwardTime : slideTime)
}

/**
 * Loads a page. If that takes longer than a second, a loader on the page on top shows that the tap has counted: it is
 * added after 200 ms, and becomes visible 0.8 s later.
 */
function create(path: string, options: OpenOptions) {
  const from = topPage.value
  const coming = createPage(path, options, stayingHere())
  const timer = setTimeout(() => void during(from, () => coming, null), 200)
  return coming.finally(() => clearTimeout(timer))
}

/**
 * Opens a page above the current one. Returns false if it has not opened, say because the user went elsewhere while it
 * loaded.
 */
export async function openPage(path: PageAddress, options: OpenOptions = {}): Promise<boolean> {
  if (isHeld()) return false
  if (findRoute(readAddress(path).path)?.isTabBar) return switchTab(path)
  const isStillHere = stayingHere()
  const page = await create(path, options)
  if (!page || !isStillHere()) return false
  pagesAbove.push(page)
  const settled = settle(page)
  updateShown()
  await settled
  return true
}

/** Opens a page in place of the current one. The new page cannot answer the opener of the old one. */
export async function replacePage(path: PageAddress, options: OpenOptions = {}): Promise<boolean> {
  if (isHeld()) return false
  if (findRoute(readAddress(path).path)?.isTabBar) return switchTab(path)
  const old = topPage.value
  const page = await create(path, { animation: 'none', ...options })
  if (!page || topPage.value !== old) return false
  if (old && old === currentTab.value) {
    tabPages.splice(tabPages.indexOf(old), 1)
    currentTab.value = undefined
  } else {
    pagesAbove.pop()
  }
  pagesAbove.push(page)
  if (old) discard([old])
  updateShown()
  return true
}

const coverAt = () => pagesAbove.findIndex(({ mayUncover }) => mayUncover)

/**
 * Opens the sign-in page above all others, even while `runStep` keeps `openPage` from opening pages. The user gets back
 * to the covered pages only by `uncoverPages`, and only if `mayUncover` then returns true.
 */
export async function coverPages(path: PageAddress, mayUncover: () => boolean) {
  const page = await create(path, { animation: 'none', mayUncover })
  // Do not open a second sign-in page: while this one loaded, something else, such as a sign-out, may have opened one.
  if (!page || coverAt() >= 0 || topPage.value?.route === page.route) return
  pagesAbove.push(page)
  updateShown()
}

/**
 * Closes the page that `coverPages` has opened, and all pages above it. Returns false if there is no such page, or if
 * its `mayUncover` does not allow it.
 */
export function uncoverPages() {
  const cover = pagesAbove[coverAt()]
  if (!cover?.mayUncover?.()) return false
  discard(pagesAbove.splice(coverAt()))
  updateShown()
  return true
}

let tabDetour: () => PageAddress | undefined = () => undefined
/**
 * Sets a function that `switchTab` and `relaunch` call before they show a tab page. If it returns an address, that page
 * opens instead: the sign-in page, if nobody is signed in.
 */
export function guardTabs(detour: typeof tabDetour) {
  tabDetour = detour
}

/** Opens a page and closes all others, tab pages too. Returns whether the page has opened; if not, the others stay. */
export async function relaunch(path: PageAddress, options: OpenOptions = {}): Promise<boolean> {
  const detour = findRoute(readAddress(path).path)?.isTabBar && tabDetour()
  const page = await create(detour || path, { animation: 'none', ...options })
  if (!page) return false
  const old = [...tabPages, ...pagesAbove]
  tabPages.length = 0
  pagesAbove.length = 0
  currentTab.value = undefined
  if (page.route.isTabBar) {
    tabPages.push(page)
    currentTab.value = page
  } else {
    pagesAbove.push(page)
  }
  discard(old)
  for (const listener of relaunchListeners) listener()
  updateShown()
  return true
}

const relaunchListeners = new Set<() => void>()
/** Calls the listener after `relaunch`, so that no dialog or sheet outlives the pages below it. */
export const onRelaunch = (listener: () => void) => relaunchListeners.add(listener)

let switches = 0

/** Shows a tab page, and closes all pages above the tabs. The other tab pages stay as they are. */
export async function switchTab(path: PageAddress): Promise<boolean> {
  const address = readAddress(path)
  if (!findRoute(address.path)?.isTabBar) return false
  if (tabDetour()) return relaunch(path)
  const ownSwitch = ++switches
  let page = tabPages.find(tab => tab.route.path === address.path)
  if (!page) {
    const opener = topPage.value
    page = await create(path, { animation: 'none' })
    // While the tab page loaded, the user may have gone to another page or tapped another tab: then do not show it.
    if (!page || topPage.value !== opener || ownSwitch !== switches) return false
    tabPages.push(page)
  }
  currentTab.value = page
  discard(pagesAbove.splice(0))
  updateShown()
  return true
}

/**
 * Closes the top page, or as many as `steps` says, but neither the lowest page nor a sign-in page that covers others.
 */
export async function goBack(steps = 1, { animated = true, upward = false } = {}): Promise<void> {
  const lowest = coverAt() + 1 || (currentTab.value ? 0 : 1)
  const keep = Math.max(lowest, pagesAbove.length - steps)
  if (keep === pagesAbove.length) return
  if (upward) pagesAbove[pagesAbove.length - 1].state.leavesUpward = true
  discard(pagesAbove.splice(keep), animated)
  updateShown()
}
