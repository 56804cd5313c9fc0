import { computed, reactive, type Component } from 'vue'
import { copyOf, type MessageListeners, type PageMessages } from './messages'
import { asQuery, readAddress, type Query, type QueryInput } from './query'
import { findRoute, type PageWindow, type Route } from './routes'
import { toast } from './toast'

export type PageEvent = 'show' | 'hide' | 'tabTap' | 'titleButton' | 'backPress' | 'pullDown'

export interface OpenOptions {
  query?: QueryInput
  /** Records for the opened page, by channel; they wait until it listens. */
  send?: Partial<PageMessages>
  /** Listeners for what the opened page answers. */
  on?: MessageListeners
  animation?: 'side' | 'up' | 'fade' | 'none'
  /** A reload or a link opens the page: the records that were sent to it before, if any, may be outdated. */
  isReloaded?: boolean
  /**
   * The page covers all others, as the sign-in page does when a login has expired. Nobody gets back to them before this
   * answers true.
   */
  mayUncover?: () => boolean
}

interface Started {
  tab?: number
  /** For a step the text of its loader, or '' if it has none; null while another page loads; undefined for a lock. */
  loader?: string | null
}

export interface PageEntry {
  readonly id: number
  readonly route: Route
  readonly query: Query
  readonly component: Component
  /** The window as it is now; pages change title and buttons here. */
  readonly window: PageWindow
  readonly animation: NonNullable<OpenOptions['animation']>
  readonly isReloaded?: boolean
  readonly mayUncover?: () => boolean
  readonly state: {
    phase: 'entering' | 'resting' | 'leaving'
    mounted: boolean
    shown: boolean
    leavesUpward?: boolean
    /** By how many px the page follows a finger that swipes back. */
    aside: number
    /** The chosen tab, in a page with tabs of its own. What is running on one tab does not block the others. */
    tab?: number
    /** What the user has started here and is still running, with the tab that it belongs to. */
    readonly started: Started[]
    /** The loader texts of the steps that are running on the chosen tab. */
    readonly steps: string[]
    /** Whether the chosen tab is saving or paying, and therefore takes no input. */
    readonly isLocked: boolean
    /** Whether a page that was opened from the chosen tab takes long to load. */
    readonly isLeading: boolean
  }
  readonly hooks: Record<PageEvent, Set<(argument: never) => unknown>>
  /** Messages as they came, kept so that a reload of the browser can hand them over again. */
  readonly received: { name: string; payload: unknown; taken: boolean }[]
  readonly answers: MessageListeners
}

/** Notes running work on the page's chosen tab. Until it has settled, the page shows a loader or takes no input. */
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
    started: [],
    steps: computed(() => here().filter(loader => typeof loader === 'string')),
    isLocked: computed(() => here().includes(undefined)),
    isLeading: computed(() => here().includes(null)),
  })
  return state
}

let lastId = 0

let rescue: (address: string, options: OpenOptions, error: unknown) => Promise<boolean> = async () => false
/** Sets what is tried if the code of a page did not load. When that answers false, a toast tells of the failure. */
export function rescuePages(otherWay: typeof rescue) {
  rescue = otherWay
}

/**
 * Loads the code of a page and makes its entry for the stack. If that fails, a toast tells the user, unless they have
 * gone elsewhere by then.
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
