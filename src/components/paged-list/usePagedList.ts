import { onScopeDispose, reactive, shallowReactive, watch, type WatchSource } from 'vue'
import { lostAnswer } from '@/common/lostAnswer'
import { doWithout, onPageReturn, onSecondChance } from '@/platform'
import { nextMoment, takeFrom } from '@/util/moments'
import { failureText, inBackground, isInBackground, type ApiResponse, type PageQuery } from '@/util/request'
import { useOutdatedNotice } from '../loaded-view/outdatedNotice'
import { followLostAnswers } from './followLostAnswers'
import { countOf, pageRows, type RowOf } from './pageRows'

const occasions = ['reply', 'filter', 'pull', 'ask'] as const
type Occasion = (typeof occasions)[number]

export interface PagedListOptions<Row, Reply = unknown> {
  /**
   * When the old rows go, and so what a failure leaves. Each choice includes those before it: `reply` when page 1
   * arrives, `filter` at a change of `reloadsOn`, `pull` at a pull-down, `ask` before every request for page 1.
   */
  empties: Occasion
  /** With `reply`: the rows stay even when the request for another filter fails. */
  keepsOnFailure?: boolean
  size?: number
  /** Everything comes with one request. */
  whole?: boolean
  /** Nothing loads before the first `reload()`, say until the opener's message is there. */
  waits?: boolean
  /** A change of these loads anew: tab, search text, area. */
  reloadsOn?: WatchSource | WatchSource[]
  /** Loads anew whenever the user comes back to the page. */
  reloadsOnShow?: boolean
  /** For a reply that keeps its rows neither in itself, nor under `data`, `list` or `data.list`. */
  rowsOf?: (reply: NonNullable<Reply>) => readonly Row[] | null | undefined
  /** For a reply whose count is not `total` beside the rows. */
  totalOf?: (reply: NonNullable<Reply>) => number | string | null | undefined
  /** Leaves rows out; they still count towards the end of the list. */
  shows?: (row: Row) => unknown
  /** Tells rows apart; by `id` unless stated. */
  keyOf?: (row: Row) => unknown
}

/**
 * A list that loads page by page; hand it to `<paged-list>`. Where `load` asks nothing, the list is empty. It may ask for
 * the same page again, unbidden and with the same object: `load` then changes nothing else.
 */
export function usePagedList<Reply, Row = RowOf<Reply>>(
  load: (page: PageQuery) => Promise<ApiResponse<Reply> | undefined> | undefined,
  options: PagedListOptions<Row, Reply>,
) {
  const { size = 10, shows = () => true, keyOf = (row: Row) => (row as { id?: unknown }).id } = options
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
    /** What the last reply held besides rows and total; it outlives a failure. */
    reply: undefined as Reply | undefined,
  })
  const tellOutdated = useOutdatedNotice()
  const rows = shallowReactive<Row[]>([])
  let leftOut: Row[] = []
  const queries: PageQuery[] = []
  const replies: (Reply | undefined)[] = []
  /** When page 1 was asked for, as a moment of `util/moments`. */
  let takenAt = 0
  let pageNum = 0
  let asked = 1
  let round = 0
  let underWay: Promise<void> | undefined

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

  function take(number: number, reply: Reply | undefined, moment: number) {
    const { found, total } = read(reply)
    takeFrom(moment, found)
    if (number === 1) {
      empty()
      takenAt = moment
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
    // Rows that others have added push known ones on to further pages, so only the count tells the last page.
    const isLast =
      total === undefined ? !fresh.length || found.length < size : received() >= total || number * size >= total
    state.finished = options.whole || !found.length || isLast
  }

  async function requestPage(number: number, query: PageQuery = { pageNum: number, pageSize: size }): Promise<void> {
    const ownRound = ++round
    asked = number
    state.failure = ''
    state.loading = true
    const moment = nextMoment()
    const isQuiet = isInBackground()
    const before = number === 1 && JSON.stringify(rows)
    try {
      queries[number - 1] = query
      const answer = await load(query)
      if (ownRound !== round) return
      // Ask again where the user has changed a row meanwhile: this answer may be older, and would undo a like.
      if (before && rows.length && JSON.stringify(rows) !== before) return await requestPage(1, query)
      take(number, answer?.data, moment)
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
   * Loads the pages on the screen again, in the background; their rows stay until all answers are there. Drops these where
   * the user has asked for something or changed a row meanwhile. False says that a page did not come.
   */
  async function refreshOnce(keepsEqual: boolean) {
    const ownRound = round
    const before = JSON.stringify(rows)
    const moment = nextMoment()
    const news: typeof replies = []
    // `pageNum` alone may be one too low: a removed row has taken a page off it.
    const pages = Math.max(1, pageNum, Math.ceil(received() / size))
    try {
      for (const query of queries.slice(0, pages)) {
        news.push((await inBackground(() => load(query)))?.data)
      }
      if (ownRound !== round || JSON.stringify(rows) !== before) return true
      state.failure = ''
      if (keepsEqual && JSON.stringify(news) === JSON.stringify(replies.slice(0, news.length))) takenAt = moment
      else news.forEach((reply, index) => take(index + 1, reply, moment))
      return true
    } catch (error) {
      doWithout(error)
      return false
    }
  }

  /** Until the rows are as new as that moment, or a page does not come. */
  async function refreshTo(wanted: () => number, keepsEqual = false) {
    do await underWay
    while (state.loaded && takenAt < wanted() && (await refreshOnce(keepsEqual)))
  }

  /** The same pages again, without a word: the rows stay on the screen until all have come, and where one does not. */
  function refresh() {
    const now = nextMoment()
    return refreshTo(() => now)
  }

  function reloadAt(occasion: Occasion) {
    if (occasions.indexOf(options.empties) >= occasions.indexOf(occasion)) empty()
    return loadPage(1)
  }
  const reload = () => reloadAt('ask')
  /** The next page, or once more the one that failed. */
  const loadMore = () => (state.loading ? Promise.resolve() : loadPage(state.failure ? asked : pageNum + 1))

  /** A row may be a copy by now: changed here, or answered by another page. */
  const placeOf = (row: Row) =>
    rows.findIndex(other => other === row || (keyOf(row) != null && keyOf(other) === keyOf(row)))

  if (options.reloadsOn) {
    watch(options.reloadsOn, () => {
      state.filterChanges += 1
      state.isOutdated = true
      void reloadAt('filter')
    })
  }
  if (options.reloadsOnShow) onPageReturn(reload)
  onSecondChance(() => state.failure && void inBackground(loadMore))
  followLostAnswers(
    () => state.loaded && takenAt < lostAnswer.value,
    // An equal reply changes nothing: its page would drop ticks, or ask its question about an empty list once more.
    () => refreshTo(() => lostAnswer.value, true),
  )
  onScopeDispose(() => {
    round += 1
    // Nobody waits for newer rows any more.
    takenAt = Infinity
  })
  if (!options.waits) void reload()

  return {
    rows,
    state,
    get isEmpty() {
      return state.finished && state.loaded && !rows.length
    },
    /** Starts again with page 1; an answer still under way is dropped. */
    reload,
    /** The same for the user's pull-down. */
    pullDown: () => reloadAt('pull'),
    refresh,
    loadMore,
    /** Rows are not watched inside: a change shows only when it is made here. */
    update: (row: Row, change: Partial<Row>) => {
      const index = placeOf(row)
      if (index >= 0) rows[index] = { ...rows[index], ...change }
    },
    remove: (row: Row) => {
      const index = placeOf(row)
      if (index < 0) return
      rows.splice(index, 1)
      state.total -= 1
      // The backend's rows have moved up: the first one of the next page now ends this one.
      pageNum = Math.floor(received() / size)
    },
    keyOf,
  }
}

type PagedList<Row> = ReturnType<typeof usePagedList<unknown, Row>>

/** What `<paged-list>` needs to know; where the reply kept the rows no longer matters. */
export type PagedRows<Row> = Omit<PagedList<Row>, 'state' | 'remove' | 'update'> & {
  state: Omit<PagedList<Row>['state'], 'reply'>
}
