import { reactive, shallowReactive, watch, type WatchSource } from 'vue'
import { failureText, type ApiResponse, type PageQuery } from '@/util/request'
import { pageRows, type RowOf } from './pageRows'

export interface PagedListOptions<Row> {
  size?: number
  /** Everything comes with one request. */
  whole?: boolean
  /** Nothing loads before the first `reload()`, say until the opener's message is there. */
  waits?: boolean
  /** A change of these loads anew: tab, search text, area. */
  reloadsOn?: WatchSource | WatchSource[]
  /** When page 1 removes the old rows: with its reply, before it is asked for, or only for the user's own change. */
  empties?: 'reply' | 'ask' | 'pull'
  /** Tells rows apart where the reply gives no count; by `id` unless stated. */
  keyOf?: (row: Row) => unknown
}

/** A list that loads page by page; hand it to `<paged-list>`. */
export function usePagedList<Reply>(
  load: (page: PageQuery) => Promise<ApiResponse<Reply>>,
  options: PagedListOptions<RowOf<Reply>> = {},
) {
  type Row = RowOf<Reply>
  const { size = 10, empties = 'reply', keyOf = (row: Row) => (row as { id?: unknown })?.id } = options
  const state = reactive({
    loading: false,
    /** Why the last request failed; empty when it did not. */
    failure: '',
    finished: false,
    /** The rows still are those of the former filter. */
    isOutdated: false,
    /** Page 1 has been answered at least once since the list was emptied. */
    loaded: false,
    total: 0,
    filterChanges: 0,
    /** What the reply held besides rows and total. */
    reply: undefined as Reply | undefined,
  })
  const rows = shallowReactive<Row[]>([])
  let pageNum = 0
  let asked = 1
  let round = 0

  function empty() {
    rows.length = 0
    state.loaded = false
    state.isOutdated = false
  }

  async function loadPage(number: number) {
    const ownRound = ++round
    asked = number
    state.loading = true
    state.failure = ''
    try {
      const reply = (await load({ pageNum: number, pageSize: size })).data
      if (ownRound !== round) return
      const page = pageRows(reply)
      const known = new Set(number === 1 ? [] : rows.map(keyOf))
      const fresh = page.rows.filter(row => keyOf(row) == null || !known.has(keyOf(row)))
      if (number === 1) rows.length = 0
      rows.push(...fresh)
      pageNum = number
      state.reply = reply as never
      state.total = page.total ?? rows.length
      state.loaded = true
      state.isOutdated = false
      state.finished =
        options.whole ||
        !fresh.length ||
        (page.total === undefined ? page.rows.length < size : rows.length >= page.total)
    } catch (error) {
      if (ownRound !== round) return
      state.failure = failureText(error)
      if (state.isOutdated) empty()
      if ((error as { code?: number })?.code === undefined) console.warn('list page failed', number)
    } finally {
      if (ownRound === round) state.loading = false
    }
  }

  const reload = () => {
    if (empties === 'ask') empty()
    return loadPage(1)
  }

  const reloadForUser = () => {
    if (empties !== 'reply') empty()
    return loadPage(1)
  }

  if (options.reloadsOn) {
    watch(options.reloadsOn, () => {
      state.filterChanges += 1
      state.isOutdated = true
      void reloadForUser()
    })
  }
  if (!options.waits) void reload()

  return {
    rows,
    state,
    get isEmpty() {
      return state.finished && state.loaded && !rows.length
    },
    /** Starts again with page 1; an answer still under way is dropped. */
    reload,
    /** The same, asked for by the user's pull-down or a changed filter. */
    reloadForUser,
    /** The next page, or once more the one that failed. */
    loadMore: () => (state.loading ? Promise.resolve() : loadPage(state.failure ? asked : pageNum + 1)),
    remove: (row: Row) => {
      const index = rows.indexOf(row)
      if (index < 0) return
      rows.splice(index, 1)
      state.total -= 1
      // The backend's rows have moved up: the first one of the next page now ends this one.
      pageNum = Math.floor(rows.length / size)
    },
    keyOf,
  }
}

type PagedList<Row> = ReturnType<typeof usePagedList<Row[]>>

/** What `<paged-list>` needs to know; where the reply kept the rows no longer matters. */
export type PagedRows<Row> = Omit<PagedList<Row>, 'state' | 'remove'> & {
  state: Omit<PagedList<Row>['state'], 'reply'>
}
