import { getCurrentInstance, inject, onScopeDispose, type InjectionKey } from 'vue'
import {
  copyOf,
  type AppEventName,
  type AppEvents,
  type Listener,
  type MessageName,
  type PageMessages,
} from './messages'
import { during, type OpenOptions, type PageEntry, type PageEvent } from './pageEntry'
import { canGoBack, firePage, goBack, replacePage, topPage, whenOnTop, type BackSource } from './pageStack'
import { onNetworkChange } from './network'
import { pause } from './painting'
import type { PageAddress, TitleButton } from './routes'

export const pageKey: InjectionKey<PageEntry> = Symbol('page')

export function usePageEntry(): PageEntry {
  const entry = inject(pageKey)
  if (!entry) throw new Error('page functions work only in the setup of a page or of a component inside one')
  return entry
}

/** The page that contains the calling component. */
export function usePage() {
  const entry = usePageEntry()
  /**
   * Waits for `delay` ms, then until this page is on top: a finished form that lies below another page closes when the
   * user returns to it. Returns false if this page was closed meanwhile.
   */
  async function mayLeave(delay: number) {
    if (delay) await pause(delay)
    return whenOnTop(entry)
  }
  async function replace(path: PageAddress, options?: OpenOptions, delay = 0): Promise<boolean> {
    if (!(await mayLeave(delay))) return false
    if (await replacePage(path, options)) return true
    // If the user left this page while the new page loaded, the new one has not opened: try again when the user is
    // back.
    return topPage.value !== entry && replace(path, options)
  }
  return {
    query: entry.query,
    window: entry.window,
    /**
     * True if the app has started with this page, after a reload of the browser or by a link. After a reload, the
     * records that the opener had sent may be outdated: load them anew.
     */
    isReloaded: entry.isReloaded,
    isOnTop: () => topPage.value === entry,
    /**
     * Resolves as true when this page is on top: immediately, or when the user has come back to it. Resolves as false
     * if the page was closed.
     */
    whenOnTop: () => whenOnTop(entry),
    setTitle: (title: string) => {
      entry.window.title = title
    },
    setTitleButton: (index: number, change: Partial<TitleButton>) => {
      entry.window.buttons = entry.window.buttons?.map((button, at) =>
        at === index ? { ...button, ...change } : button,
      )
    },
    /**
     * Sends an answer to the opener, even if this page is closing or already closed. Returns false if no opener has
     * received the answer, for example because the browser was reloaded.
     */
    answer: <Name extends MessageName>(name: Name, payload?: PageMessages[Name]) => {
      const listener = entry.answers[name] as Listener<PageMessages[Name]> | undefined
      listener?.(copyOf(payload) as PageMessages[Name])
      return !!listener
    },
    /**
     * Lets the page take no input until the work has settled, so that what the page shows is what is sent. Scrolling
     * still works, and so does what leads away from the page, such as the back arrow.
     */
    locked: <Result>(work: () => Promise<Result>): Promise<Result> => {
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
      return during(entry, work)
    },
    /**
     * Closes as many pages as `steps` says: this one and those below it. Waits until this page is on top; does nothing
     * if the user has closed it.
     */
    close: async (delay = 0, steps = 1) => {
      if ((await mayLeave(delay)) && canGoBack.value) await goBack(steps)
    },
    /**
     * Opens another page in place of this one as soon as this one is on top, unless the user has closed it. Returns
     * whether the other page is open.
     */
    replace,
  }
}

function useHook(event: PageEvent, hook: (argument: never) => unknown) {
  const entry = usePageEntry()
  entry.hooks[event].add(hook)
  onScopeDispose(() => entry.hooks[event].delete(hook))
}

/**
 * Calls the hook when the page comes to the front: when it opens, when the user returns to it from another page or tab,
 * and when the app returns from the background.
 */
export const onPageShow = (hook: () => void) => useHook('show', hook)
export const onPageHide = (hook: () => void) => useHook('hide', hook)
/**
 * Calls the hook when the user returns to the page from another page or tab, and when the app returns from the
 * background.
 */
export function onPageReturn(hook: () => void) {
  let wasLeft = false
  onPageHide(() => {
    wasLeft = true
  })
  onPageShow(() => wasLeft && hook())
}
/**
 * Calls `retry` when the user returns to the page or the network is back, to load what has failed. `retry` runs just
 * after the hooks of `onPageReturn`, so that it can leave out what they are already loading.
 */
export function onSecondChance(retry: () => void) {
  onPageReturn(() => setTimeout(retry))
  onScopeDispose(onNetworkChange(({ isConnected }) => isConnected && setTimeout(retry)))
}

/** Calls the hook when the user taps the tab of this page, even if the page is open already. */
export const onTabTap = (hook: () => void) => useHook('tabTap', hook)
export const onTitleButton = (hook: (index: number) => void) => useHook('titleButton', hook)
export const onPullDown = (hook: () => Promise<unknown>) => useHook('pullDown', hook)
/**
 * Calls the hook before the user goes back; if it returns true, the page stays open. Its argument is `arrow` for the
 * title bar's arrow and the app's own swipe, `key` for the back key, button or swipe of the phone or browser.
 */
export const onBackPress = (hook: (source: BackSource) => boolean) => useHook('backPress', hook)

/**
 * Calls the listener with what the opener has sent to this page: right after `setup`, and only once for each message.
 */
export function onMessage<Name extends MessageName>(name: Name, listener: Listener<PageMessages[Name]>) {
  const entry = usePageEntry()
  // Wait until `setup` is over, so that the listener can use variables that are declared below this call.
  queueMicrotask(() => {
    for (const message of entry.received.filter(({ name: given, taken }) => given === name && !taken)) {
      message.taken = true
      listener(copyOf(message.payload) as PageMessages[Name])
    }
  })
}

const appListeners = new Map<string, Set<Listener<never>>>()

/**
 * Listens to an app-wide event until the calling component is unmounted. Returns a function that removes the listener
 * before that.
 */
export function onAppEvent<Name extends AppEventName>(name: Name, listener: Listener<AppEvents[Name]>) {
  const listeners = appListeners.get(name) ?? new Set()
  appListeners.set(name, listeners.add(listener as Listener<never>))
  const off = () => {
    listeners.delete(listener as Listener<never>)
  }
  if (getCurrentInstance()) onScopeDispose(off)
  return off
}

/** Sends an event to all its listeners in the app. False if there are none. */
export function emitAppEvent<Name extends AppEventName>(name: Name, payload?: AppEvents[Name]) {
  const listeners = [...(appListeners.get(name) ?? [])]
  for (const listener of listeners) listener(copyOf(payload) as never)
  return listeners.length > 0
}

/**
 * Goes back one page, unless a hook of `onBackPress` keeps the page open. `at the bottom`: there is no page to go back
 * to, so the caller may leave the app.
 */
export function pressBack(source: BackSource, look?: { animated: boolean }): 'stayed' | 'went back' | 'at the bottom' {
  const page = topPage.value
  if (page && firePage(page, 'backPress', source).some(Boolean)) return 'stayed'
  if (!canGoBack.value) return 'at the bottom'
  void goBack(1, look)
  return 'went back'
}
