import { computed, reactive, type Component } from 'vue'
import { copyOf, type Listener, type MessageListeners, type PageMessages } from './messages'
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
  /** The browser was reloaded, and what is sent is as old as the page before it. */
  isReloaded?: boolean
  /** The pages below are out of reach. */
  isCover?: boolean
}

interface Started {
  tab?: number
  /** Its text for a step, null for another page that is on its way, and nothing for a lock. */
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
  readonly isCover?: boolean
  readonly state: {
    phase: 'entering' | 'resting' | 'leaving'
    mounted: boolean
    shown: boolean
    leavesUpward?: boolean
    /** How far a finger has drawn it to the right, in px. */
    aside: number
    /** Of a page with tabs of its own, each a place for itself. */
    tab?: number
    /** What the user has started and is still under way, and on which tab. */
    readonly started: Started[]
    /** On the present tab: for each step, the text of its loader. */
    readonly steps: string[]
    /** On the present tab: whether an attempt, to save or to pay, keeps the page from input. */
    readonly isLocked: boolean
    /** On the present tab: whether the page that a tap leads to is long in coming. */
    readonly isLeading: boolean
  }
  readonly hooks: Record<PageEvent, Set<(argument: never) => unknown>>
  readonly listeners: Map<string, Set<Listener<never>>>
  /** Messages as they came, kept so that a reload of the browser can hand them over again. */
  readonly received: { name: string; payload: unknown; taken: boolean }[]
  readonly answers: MessageListeners
}

/** Until the work has settled, the page's present tab knows of it. */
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
/** `otherWay` is tried for a page whose code did not load, and answers whether it leads there. */
export function rescuePages(otherWay: typeof rescue) {
  rescue = otherWay
}

/** Loads the code of a page and makes its entry for the stack; tells a user who still waits where that fails. */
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
    isCover: options.isCover,
    state: pageState(),
    hooks: {
      show: new Set(),
      hide: new Set(),
      tabTap: new Set(),
      titleButton: new Set(),
      backPress: new Set(),
      pullDown: new Set(),
    },
    listeners: new Map(),
    received: Object.entries(options.send ?? {}).map(([name, payload]) => ({
      name,
      payload: copyOf(payload),
      taken: false,
    })),
    answers: options.on ?? {},
  }
}
