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
   * user returns to it. False if it was closed.
   */
  async function mayLeave(delay: number) {
    if (delay) await pause(delay)
    return whenOnTop(entry)
  }
  async function replace(path: PageAddress, options?: OpenOptions, delay = 0): Promise<boolean> {
    if (!(await mayLeave(delay))) return false
    if (await replacePage(path, options)) return true
    // The user was no longer on this page when the other one had loaded: try again when they are back.
    return topPage.value !== entry && replace(path, options)
  }
  return {
    query: entry.query,
    window: entry.window,
    /**
     * True where a reload or a link has opened this page. Records from the opener may be outdated then: load them anew.
     */
    isReloaded: entry.isReloaded,
    isOnTop: () => topPage.value === entry,
    /** Settles when this page is on top, at once or after the user's return; false where they have left it for good. */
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
     * Sends an answer to the opener, also while this page closes. False if nobody has received it, as after a reload:
     * then this page must open the next one itself.
     */
    answer: <Name extends MessageName>(name: Name, payload?: PageMessages[Name]) => {
      const listener = entry.answers[name] as Listener<PageMessages[Name]> | undefined
      listener?.(copyOf(payload) as PageMessages[Name])
      return !!listener
    },
    /**
     * The page takes no input until the work has settled, so that what it shows is what is sent. Scrolling and the ways
     * out go on working.
     */
    locked: <Result>(work: () => Promise<Result>): Promise<Result> => {
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
      return during(entry, work)
    },
    /** Goes back, unless the user has done so. */
    close: async (delay = 0, steps = 1) => {
      if ((await mayLeave(delay)) && canGoBack.value) await goBack(steps)
    },
    /** Opens a page in the place of this one, unless the user has left it. Answers whether it is open. */
    replace,
  }
}

function useHook(event: PageEvent, hook: (argument: never) => unknown) {
  const entry = usePageEntry()
  entry.hooks[event].add(hook)
  onScopeDispose(() => entry.hooks[event].delete(hook))
}

/** The page came to the front: opened, uncovered, or the app came back from the background. */
export const onPageShow = (hook: () => void) => useHook('show', hook)
export const onPageHide = (hook: () => void) => useHook('hide', hook)
/** Like `onPageShow`, but not at the opening. */
export function onPageReturn(hook: () => void) {
  let wasLeft = false
  onPageHide(() => {
    wasLeft = true
  })
  onPageShow(() => wasLeft && hook())
}
/**
 * Calls `retry` when the user returns to the page or the network is back, to load what has failed. It runs after all
 * that loads anew at that moment anyway, so that nothing is requested twice.
 */
export function onSecondChance(retry: () => void) {
  onPageReturn(() => setTimeout(retry))
  onScopeDispose(onNetworkChange(({ isConnected }) => isConnected && setTimeout(retry)))
}

/** A tap on the tab of this page, also when it is open already. */
export const onTabTap = (hook: () => void) => useHook('tabTap', hook)
export const onTitleButton = (hook: (index: number) => void) => useHook('titleButton', hook)
export const onPullDown = (hook: () => Promise<unknown>) => useHook('pullDown', hook)
/**
 * Asked before the user goes back by the back key, by the title bar's arrow or by a swipe, which counts as the arrow.
 * True keeps the page open.
 */
export const onBackPress = (hook: (source: BackSource) => boolean) => useHook('backPress', hook)

/** Receives what the opener has sent with this page: right after `setup`, and each message only once. */
export function onMessage<Name extends MessageName>(name: Name, listener: Listener<PageMessages[Name]>) {
  const entry = usePageEntry()
  // After `setup`, so that the listener can use variables that are declared below this call.
  queueMicrotask(() => {
    for (const message of entry.received.filter(({ name: given, taken }) => given === name && !taken)) {
      message.taken = true
      listener(copyOf(message.payload) as PageMessages[Name])
    }
  })
}

const appListeners = new Map<string, Set<Listener<never>>>()

/** Listens to an app-wide event until the calling component is unmounted; answers a function that stops earlier. */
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
 * Goes back as by the back key or the title bar's arrow, unless the page refuses. `at the bottom`: no page lies below,
 * so the caller may leave the app.
 */
export function pressBack(source: BackSource, look?: { animated: boolean }): 'stayed' | 'went back' | 'at the bottom' {
  const page = topPage.value
  if (page && firePage(page, 'backPress', source).some(Boolean)) return 'stayed'
  if (!canGoBack.value) return 'at the bottom'
  void goBack(1, look)
  return 'went back'
}
