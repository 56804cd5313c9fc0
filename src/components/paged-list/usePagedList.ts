import { onScopeDispose, reactive, shallowReactive, watch } from 'vue'
import { doWithout, onPageReturn, onSecondChance } from '@/platform'
import { lastLostAnswer, lastStep } from '@/util/lastStep'
import { nextSequence, setSequence } from '@/util/sequence'
import { failureText, inBackground, isInBackground, type ApiResponse, type PageQuery } from '@/util/request'
import { useOutdatedNotice } from '../loaded-view/outdatedNotice'
import { followSteps } from './followSteps'
import type { Occasion, PagedListOptions } from './listOptions'
import { countOf, pageRows, renewedRow, type RowOf } from './pageRows'

const occasions: Occasion[] = ['reply', 'filter', 'pull', 'ask']

/** A list with more loaded pages than this follows only lost answers: a step would request all of them again. */
const mostFollowing = 10

/**
 * A list that loads page by page, for `<paged-list>`. If `load` returns undefined, the list is empty. `load` may run in
 * the background while the user types: it must then leave ticks and fields alone, and search for the text from
 * `searchedFor`, not for the half-typed one.
 */
export function usePagedList<Reply, Row = RowOf<Reply>>(
  load: (page: PageQuery) => Promise<ApiResponse<Reply> | undefined> | undefined,
  options: PagedListOptions<Row, Reply>,
) {
  const { size = 10, shows = () => true, keyOf = (row: Row) => (row as { id?: unknown }).id } = options
  const state = reactive({
    loading: false,
    /** Why the last request failed; empty if it did not. A `refresh` that fails does not change this text. */
    failure: '',
    finished: false,
    /** True while the list loads for a new filter or search and still shows the rows of the old one. */
    isOutdated: false,
    /** True if page 1 has arrived since the list was last emptied. */
    loaded: false,
    total: 0,
    /**
     * The sequence number of the request that brought page 1 of the list. After a later step of the user, anywhere in
     * the app, the list loads again.
     */
    sequence: 0,
    filterChanges: 0,
    /** The reply to the last request that succeeded, for callers that need more of it than its rows. */
    reply: undefined as Reply | undefined,
  })
  const tellOutdated = useOutdatedNotice()
  const rows = shallowReactive<Row[]>([])
  let leftOut: Row[] = []
  const queries: PageQuery[] = []
  const replies: (Reply | undefined)[] = []
  /** The rows as JSON, as they were when their last reply arrived. They differ if the page has changed a row since. */
  let arrived = ''
  let pageNum = 0
  /** The page that was requested last, which a retry requests again. */
  let asked = 1
  /** Raised with each request of a page, so that late answers to earlier requests are ignored. */
  let round = 0
  let underWay: Promise<unknown> | undefined

  const received = () => rows.length + leftOut.length

  function empty() {
    rows.length = 0
    leftOut = []
    Object.assign(state, { loaded: false, isOutdated: false, total: 0 })
  }

  function read(reply: Reply | undefined) {
    if (reply == null) return { found: [] }
    const usual = pageRows(reply)
    const found = options.rowsOf ? (options.rowsOf(reply) ?? []) : (usual.rows as Row[])
    return { found, total: options.totalOf ? countOf(options.totalOf(reply)) : usual.total }
  }

  /** `former`: the old rows by their key, if the list loads again in the background. */
  function take(number: number, reply: Reply | undefined, sequence: number, former?: Map<unknown, Row>) {
    const { found: all, total } = read(reply)
    const found = former ? all.map(row => row && renewedRow(row, former.get(keyOf(row)), options.ownFields)) : all
    setSequence(sequence, found)
    if (number === 1) {
      empty()
      state.sequence = sequence
    }
    replies[number - 1] = reply
    const known = new Set([...rows, ...leftOut].map(keyOf))
    const fresh = found.filter(row => row != null && (keyOf(row) == null || !known.has(keyOf(row))))
    rows.push(...fresh.filter(row => shows(row)))
    leftOut.push(...fresh.filter(row => !shows(row)))
    pageNum = number
    state.reply = reply as never
    state.total = total ?? rows.length
    state.loaded = true
    // Use the total if there is one. A page without new rows need not be the last: rows that others have added push
    // known rows on to later pages.
    const isLast =
      total === undefined ? !fresh.length || found.length < size : received() >= total || number * size >= total
    state.finished = options.whole || !found.length || isLast
    arrived = JSON.stringify(rows)
  }

  async function requestPage(number: number, query: PageQuery = { pageNum: number, pageSize: size }): Promise<void> {
    const ownRound = ++round
    asked = number
    state.failure = ''
    state.loading = true
    const sequence = nextSequence()
    const isQuiet = isInBackground()
    const before = number === 1 && JSON.stringify(rows)
    try {
      queries[number - 1] = query
      const answer = await load(query)
      if (ownRound !== round) return
      // If the user has changed a row meanwhile, say by a like, request page 1 again: this answer may be older, and
      // would undo the change on the screen.
      if (before && JSON.stringify(rows) !== before) return await requestPage(1, query)
      take(number, answer?.data, sequence)
    } catch (error) {
      if (ownRound !== round) return
      state.failure = failureText(error)
      if (state.isOutdated && !options.keepsOnFailure) empty()
      state.isOutdated = false
      if ((error as { code?: number })?.code === undefined) console.warn('list page failed', number)
      if (number === 1 && rows.length && !isQuiet) void tellOutdated(error)
    } finally {
      if (ownRound === round) state.loading = false
    }
  }

  const loadPage = (number: number) => (underWay = requestPage(number))

  /**
   * Requests all loaded pages of the list again, in the background. Drops the answers if a row has changed,
   * `requestPage` has run or newer answers have come meanwhile. Returns false if a request failed.
   */
  async function refreshOnce() {
    const ownRound = round
    const before = JSON.stringify(rows)
    const sequence = nextSequence()
    const news: typeof replies = []
    // Use the number of rows, too: `remove` may have lowered `pageNum` while the list still has rows of the last page.
    const pages = Math.max(1, pageNum, Math.ceil(received() / size))
    try {
      for (const query of queries.slice(0, pages)) {
        news.push((await inBackground(() => load(query)))?.data)
      }
      if (ownRound !== round || sequence < state.sequence || JSON.stringify(rows) !== before) return true
      state.failure = ''
      // Keep the old reply if nothing has changed: a new one could make a page show its dialog about a search without
      // results again.
      if (before === arrived && JSON.stringify(news) === JSON.stringify(replies.slice(0, news.length)))
        state.sequence = sequence
      else {
        const keyed = [...rows, ...leftOut].filter(row => keyOf(row) != null)
        const former = new Map(keyed.map(row => [keyOf(row), row]))
        news.forEach((reply, index) => take(index + 1, reply, sequence, former))
      }
      return true
    } catch (error) {
      doWithout(error)
      return false
    }
  }

  /**
   * Refreshes until the rows come from a request after the sequence number that `wanted` returns, or until a request
   * fails. Waits first for what is already loading: it may bring rows that are new enough.
   */
  async function refreshTo(wanted: () => number) {
    do await underWay
    while (state.loaded && state.sequence < wanted() && (await (underWay = refreshOnce())))
  }

  function refresh() {
    const now = nextSequence()
    return refreshTo(() => now)
  }

  function reloadAt(occasion: Occasion) {
    if (occasions.indexOf(options.empties) >= occasions.indexOf(occasion)) empty()
    return loadPage(1)
  }
  const reload = () => reloadAt('ask')
  /** Lets the old rows turn pale: they belong to another filter or search, and go if the list does not load. */
  function outdate() {
    state.filterChanges += 1
    state.isOutdated = true
  }
  const loadMore = () => (state.loading ? Promise.resolve() : loadPage(state.failure ? asked : pageNum + 1))

  /**
   * Returns the index of a row. Compares keys, too, since the caller may hold a copy: `update` and messages between
   * pages make copies.
   */
  const placeOf = (row: Row) =>
    rows.findIndex(other => other === row || (keyOf(row) != null && keyOf(other) === keyOf(row)))

  if (options.reloadsOn) {
    watch(options.reloadsOn, () => {
      outdate()
      void reloadAt('filter')
    })
  }
  if (options.reloadsOnShow) onPageReturn(refresh)
  onSecondChance(() => state.failure && void inBackground(loadMore))
  const newestStep = () => (pageNum > mostFollowing ? lastLostAnswer : lastStep).value
  followSteps(
    () => state.loaded && state.sequence < newestStep(),
    () => refreshTo(newestStep),
  )
  onScopeDispose(() => {
    round += 1
    // Let the list of a closed page count as newer than any step, so that nothing loads it again.
    state.sequence = Infinity
  })
  if (!options.waits) void reload()

  return {
    rows,
    state,
    get isEmpty() {
      return state.finished && state.loaded && !rows.length
    },
    /** Loads page 1 again, and ignores the answer to an earlier request that is still under way. */
    reload,
    /** Loads page 1 for the text in the search box. Until then, the old rows are pale. */
    search() {
      outdate()
      return reload()
    },
    /**
     * Loads page 1 again after a pull-down of the list. With `empties: 'pull'` or `'ask'`, the old rows disappear at
     * once.
     */
    pullDown: () => reloadAt('pull'),
    /**
     * Loads the list again in the background, as far as it was loaded before. The old rows stay until all new ones are
     * there.
     */
    refresh,
    /** Loads the next page, or the one that failed. */
    loadMore,
    /** Changes a row by replacing it. A change inside the row object would not show: only whole rows are watched. */
    update: (row: Row, change: Partial<Row>) => {
      const index = placeOf(row)
      if (index >= 0) rows[index] = { ...rows[index], ...change }
    },
    remove: (row: Row) => {
      const index = placeOf(row)
      if (index < 0) return
      rows.splice(index, 1)
      state.total -= 1
      // Load the last page again next time: the backend's rows have moved up by one, so it now ends with a row that was
      // not loaded yet.
      pageNum = Math.floor(received() / size)
    },
    keyOf,
  }
}

type PagedList<Row> = ReturnType<typeof usePagedList<unknown, Row>>

/**
 * A list of `usePagedList`, as `<paged-list>` takes it: without the type of the reply, and without the functions that
 * change single rows.
 */
export type PagedRows<Row> = Omit<PagedList<Row>, 'state' | 'remove' | 'update'> & {
  state: Omit<PagedList<Row>['state'], 'reply'>
}
