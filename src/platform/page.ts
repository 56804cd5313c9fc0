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

/** The page that the calling component stands in. */
export function usePage() {
  const entry = usePageEntry()
  /** After the given time. Under another page it waits until the user comes back: what is done must not stay open. */
  async function mayLeave(delay: number) {
    if (delay) await pause(delay)
    return whenOnTop(entry)
  }
  async function replace(path: PageAddress, options?: OpenOptions, delay = 0): Promise<boolean> {
    if (!(await mayLeave(delay))) return false
    if (await replacePage(path, options)) return true
    // While the page loaded, the user has opened another one above, or has gone.
    return topPage.value !== entry && replace(path, options)
  }
  return {
    query: entry.query,
    window: entry.window,
    /** The records that were handed over may have changed since. */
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
     * Tells the page that opened this one, also while closing. Answers whether anybody has heard it: after a reload of
     * the browser a page has no opener, and leads on by itself.
     */
    answer: <Name extends MessageName>(name: Name, payload?: PageMessages[Name]) => {
      const listener = entry.answers[name] as Listener<PageMessages[Name]> | undefined
      listener?.(copyOf(payload) as PageMessages[Name])
      return !!listener
    },
    /**
     * Until the work has settled, the page takes no input, so that what it shows is what is sent. Scrolling and the ways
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
 * The moment to try again what could not be loaded: the user has come back to the page, or the network is back. Runs
 * after all that loads anew at these moments anyway.
 */
export function onSecondChance(retry: () => void) {
  onPageReturn(() => setTimeout(retry))
  onScopeDispose(onNetworkChange(({ isConnected }) => isConnected && setTimeout(retry)))
}

/** A tap on the tab of this page, also when it is open already. */
export const onTabTap = (hook: () => void) => useHook('tabTap', hook)
export const onTitleButton = (hook: (index: number) => void) => useHook('titleButton', hook)
export const onPullDown = (hook: () => Promise<unknown>) => useHook('pullDown', hook)
/** Asked before the user goes back by system key or title-bar arrow; true keeps the page open. */
export const onBackPress = (hook: (source: BackSource) => boolean) => useHook('backPress', hook)

/** Listens to the opener. What was sent before comes at once, each message one time. */
export function onMessage<Name extends MessageName>(name: Name, listener: Listener<PageMessages[Name]>) {
  const entry = usePageEntry()
  const listeners = entry.listeners.get(name) ?? new Set()
  entry.listeners.set(name, listeners.add(listener as Listener<never>))
  onScopeDispose(() => listeners.delete(listener as Listener<never>))
  // After setup, so that the listener finds everything the page declares below this line.
  queueMicrotask(() => {
    for (const message of entry.received.filter(({ name: given, taken }) => given === name && !taken)) {
      message.taken = true
      listener(copyOf(message.payload) as PageMessages[Name])
    }
  })
}

const appListeners = new Map<string, Set<Listener<never>>>()

/** Listens to an app-wide event until the calling component goes; answers a function that stops earlier. */
export function onAppEvent<Name extends AppEventName>(name: Name, listener: Listener<AppEvents[Name]>) {
  const listeners = appListeners.get(name) ?? new Set()
  appListeners.set(name, listeners.add(listener as Listener<never>))
  const off = () => {
    listeners.delete(listener as Listener<never>)
  }
  if (getCurrentInstance()) onScopeDispose(off)
  return off
}

/** Answers whether anybody has heard it, as `usePage().answer` does. */
export function emitAppEvent<Name extends AppEventName>(name: Name, payload?: AppEvents[Name]) {
  const listeners = [...(appListeners.get(name) ?? [])]
  for (const listener of listeners) listener(copyOf(payload) as never)
  return listeners.length > 0
}

/** Back by system key or arrow: the page may refuse. Answers whether the app itself should be left. */
export function pressBack(source: BackSource, look?: { animated: boolean }): 'stayed' | 'went back' | 'at the bottom' {
  const page = topPage.value
  if (page && firePage(page, 'backPress', source).some(Boolean)) return 'stayed'
  if (!canGoBack.value) return 'at the bottom'
  void goBack(1, look)
  return 'went back'
}
