import { computed, reactive, type Component } from 'vue'
import { copyOf, type MessageListeners, type PageMessages } from './messages'
import { asQuery, readAddress, type Query, type QueryInput } from './query'
import { findRoute, type PageWindow, type Route } from './routes'
import { toast } from './toast'

export type PageEvent = 'show' | 'hide' | 'tabTap' | 'titleButton' | 'backPress' | 'pullDown'

export interface OpenOptions {
  query?: QueryInput
  /** Records for the opened page, by message name. That page receives them through `onMessage`. */
  send?: Partial<PageMessages>
  /** Called with what the opened page answers, by message name. */
  on?: MessageListeners
  animation?: 'side' | 'up' | 'fade' | 'none'
  /**
   * True if the app starts with this page, after a reload of the browser or by a link. After a reload, the records in
   * `send` may be outdated.
   */
  isReloaded?: boolean
  /**
   * Only for a page that covers all others, as the sign-in page does when a login has expired: nobody gets back to the
   * covered pages before this function returns true.
   */
  mayUncover?: () => boolean
}

interface Started {
  tab?: number
  /**
   * What is running. A text, perhaps '': work of `runStep`, with this text in its loader. Null: another page is
   * loading. Undefined: work of `locked`, during which the page takes no input.
   */
  loader?: string | null
}

export interface PageEntry {
  readonly id: number
  readonly route: Route
  readonly query: Query
  readonly component: Component
  /** The title, buttons and colours of the page as they are now; the page may change them. */
  readonly window: PageWindow
  readonly animation: NonNullable<OpenOptions['animation']>
  readonly isReloaded?: boolean
  readonly mayUncover?: () => boolean
  readonly state: {
    phase: 'entering' | 'resting' | 'leaving'
    mounted: boolean
    shown: boolean
    leavesUpward?: boolean
    /** Pixels by which the page has moved with a finger that swipes back. */
    aside: number
    /**
     * The chosen tab of the portal. What is running on one tab does not block the others. 0 on all other pages: so the
     * home page still counts as the same place when it changes from the classic home to the portal's first tab.
     */
    tab: number
    /** The work that was started on this page and is still running, with the tab on which it was started. */
    readonly started: Started[]
    /** The loader texts of the saves, payments and other work of `runStep` that is running on the chosen tab. */
    readonly steps: string[]
    /**
     * Whether work of `usePage().locked` is running on the chosen tab, such as the sending of a form. The page then
     * takes no input.
     */
    readonly isLocked: boolean
    /**
     * Whether another page, opened from the chosen tab, has been loading for over 200 ms. This page then gets a loader,
     * which becomes visible 0.8 s later.
     */
    readonly isLeading: boolean
  }
  readonly hooks: Record<PageEvent, Set<(argument: never) => unknown>>
  /**
   * What the opener has sent. `taken`: `onMessage` has passed it to the page. It is kept, since the page needs it again
   * after a reload of the browser.
   */
  readonly received: { name: string; payload: unknown; taken: boolean }[]
  readonly answers: MessageListeners
}

/**
 * Runs `work`, and lists it in the page's `started` until it has settled. `Started` explains the values of `loader`.
 */
export async function during<Result>(
  page: PageEntry | undefined,
  work: () => Promise<Result> | Result,
  loader?: string | null,
) {
  const started = page?.state.started ?? []
  const own: Started = { tab: page?.state.tab, loader }
  started.push(own)
  try {
    return await work()
  } finally {
    started.splice(started.indexOf(own), 1)
  }
}

function pageState(): PageEntry['state'] {
  const here = () => state.started.filter(({ tab }) => tab === state.tab).map(({ loader }) => loader)
  const state: PageEntry['state'] = reactive({
    phase: 'resting',
    mounted: false,
    shown: false,
    aside: 0,
    tab: 0,
    started: [],
    steps: computed(() => here().filter(loader => typeof loader === 'string')),
    isLocked: computed(() => here().includes(undefined)),
    isLeading: computed(() => here().includes(null)),
  })
  return state
}

let lastId = 0

let rescue: (address: string, options: OpenOptions, error: unknown) => Promise<boolean> = async () => false
/**
 * Sets a function that is called if the user is waiting for a page whose code did not load. If it returns false, a
 * toast reports the failure.
 */
export function rescuePages(otherWay: typeof rescue) {
  rescue = otherWay
}

/**
 * Loads the code of a page, and makes the page's entry for the stack. If the code does not load, `rescue` may help, for
 * instance by reloading the app; otherwise a toast says so. Neither happens if the user has gone elsewhere by then.
 */
export async function createPage(
  address: string,
  options: OpenOptions,
  isAwaited: () => boolean,
): Promise<PageEntry | undefined> {
  const { path, query } = readAddress(address)
  const route = findRoute(path)
  if (!route) {
    toast('页面不存在', { waits: true })
    return undefined
  }
  let component: Component
  try {
    component = (await route.load()).default
  } catch (error) {
    console.warn('page did not load', path, error)
    if (isAwaited() && !(await rescue(address, options, error)))
      toast('页面加载失败，请检查网络后重试', { waits: true })
    return undefined
  }
  const { path: _path, load: _load, isTabBar: _tab, isQuit: _quit, opensByLink: _link, ...look } = route
  return {
    id: ++lastId,
    route,
    query: { ...query, ...asQuery(options.query) },
    component,
    window: reactive({ ...look }),
    animation: options.animation ?? (route.transparent ? 'fade' : 'side'),
    isReloaded: options.isReloaded,
    mayUncover: options.mayUncover,
    state: pageState(),
    hooks: {
      show: new Set(),
      hide: new Set(),
      tabTap: new Set(),
      titleButton: new Set(),
      backPress: new Set(),
      pullDown: new Set(),
    },
    received: Object.entries(options.send ?? {}).map(([name, payload]) => ({
      name,
      payload: copyOf(payload),
      taken: false,
    })),
    answers: options.on ?? {},
  }
}
