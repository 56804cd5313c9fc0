import { onScopeDispose, reactive, toRefs, watch } from 'vue'
import { doWithout, onPageReturn, onSecondChance } from '@/platform'
import { lastLostAnswer, lastStep } from '@/util/lastStep'
import { nextSequence } from '@/util/sequence'
import { failureText, inBackground, isInBackground, type ApiResponse, type PageQuery } from '@/util/request'
import { useOutdatedNotice } from '../loaded-view/outdatedNotice'
import { followSteps } from './followSteps'
import type { Occasion, PagedListOptions } from './listOptions'
import { listRows } from './listRows'
import type { RowOf } from './pageRows'

/** The values of `empties`, in ascending order: each also empties the list at the occasions before it. */
const occasions: Occasion[] = ['reply', 'filter', 'pull', 'ask']

/** A list with more loaded pages than this follows only lost answers: a step would request all of them again. */
const mostFollowing = 30

/**
 * A list that loads page by page, for `<paged-list>`. This function decides what to request and when; `listRows` holds
 * what arrives.
 *
 * If `load` returns undefined, the list is empty. `load` may run in the background while the user types: it must then
 * leave ticks and fields alone, and search for the text from `searchedFor`, not for the half-typed one. If it waits
 * before it requests, it must pass on the mark of `inBackground`.
 */
export function usePagedList<Reply, Row = RowOf<Reply>>(
  load: (page: PageQuery) => Promise<ApiResponse<Reply> | undefined> | undefined,
  options: PagedListOptions<Row, Reply>,
) {
  const { size = 10 } = options
  const held = listRows({ ...options, size })
  const { rows } = held
  const state = reactive({
    ...toRefs(held.state),
    loading: false,
    /** Why the last request failed; empty if it did not. A `refresh` that fails does not change this text. */
    failure: '',
    filterChanges: 0,
  })
  const tellNotRefreshed = useOutdatedNotice()
  const queries: PageQuery[] = []
  /** How many pages a retry loads after page 1 has failed: all that are still shown, so that the user's place stays. */
  let pagesToRetry = 0
  /** Raised with each request of page 1, so that late answers to earlier requests are ignored. */
  let round = 0
  let underWay: Promise<unknown> | undefined

  /** Requests the pages `first` to `last`, and shows them once all are there. Returns false if they came in vain. */
  async function show(first: number, last: number, { isQuiet = true, isRefresh = false }) {
    const ownRound = round
    const changes = held.changes()
    const sequence = nextSequence()
    const pages = queries.slice(first - 1, last)
    const replies: (Reply | undefined)[] = []
    for (const page of pages) {
      replies.push((await inBackground(() => load(page), isQuiet))?.data)
      // If the user has changed a row meanwhile, say by a like, these answers may be older, and undo the change on the
      // screen. A step may have moved a row into a page that had already arrived: the row would be missing.
      const isOld = changes !== held.changes() || (pages.length > 1 && sequence < lastStep.value)
      if (ownRound !== round || (first === 1 && isOld)) return false
    }
    if (isRefresh) held.renew(replies, sequence)
    else {
      replies.forEach((reply, index) => held.take(first + index, reply, sequence))
      // Not later: a page that watches the rows may ask for more as soon as they change.
      state.loading = false
    }
    return true
  }

  async function request(first: number, last = first) {
    if (first === 1) round += 1
    const ownRound = round
    const isQuiet = isInBackground()
    queries[first - 1] = { pageNum: first, pageSize: size }
    state.failure = ''
    state.loading = true
    try {
      let isShown = false
      while (!isShown && ownRound === round) isShown = await show(first, last, { isQuiet })
    } catch (error) {
      if (ownRound !== round) return
      state.loading = false
      state.failure = failureText(error)
      pagesToRetry = first > 1 ? 0 : state.isOutdated ? 1 : held.countPages()
      if (state.isOutdated && !options.keepsOnFailure) held.empty()
      state.isOutdated = false
      if ((error as { code?: number })?.code === undefined) console.warn('list page failed', first)
      if (first === 1 && rows.length && !isQuiet) void tellNotRefreshed(error, () => ownRound === round)
    }
  }

  function reloadAt(occasion: Occasion) {
    if (occasions.indexOf(options.empties) >= occasions.indexOf(occasion)) held.empty()
    return (underWay = request(1))
  }
  const reload = () => reloadAt('ask')
  /** Lets the old rows turn pale: they belong to another filter or search, and go if the list does not load. */
  function outdate() {
    state.filterChanges += 1
    state.isOutdated = true
  }
  function loadMore(): Promise<unknown> {
    if (state.loading) return Promise.resolve()
    if (state.failure && pagesToRetry) return (underWay = request(1, pagesToRetry))
    // A refresh may be under way, and goes on: `refreshTo` must wait for both.
    return (underWay = Promise.all([underWay, request(held.lastPage() + 1)]))
  }

  /** Requests all loaded pages again, in the background. Returns false if that failed, but true if it was in vain. */
  async function refreshOnce() {
    try {
      const isShown = await show(1, held.countPages(), { isRefresh: true })
      // Keep the failure of a further page: without it, the list would request that page again after each step.
      if (isShown && (pagesToRetry || state.finished)) state.failure = ''
      return true
    } catch (error) {
      doWithout(error)
      return false
    }
  }

  /**
   * Refreshes until the rows are at least as new as the sequence number that `wanted` returns, or until a request fails.
   * Waits first until nothing loads any more: that may bring rows that are new enough.
   */
  async function refreshTo(wanted: () => number) {
    let settled: typeof underWay
    while (settled !== underWay || (state.loaded && state.sequence < wanted())) {
      if (settled !== underWay) await (settled = underWay)
      else if (!(await (underWay = refreshOnce()))) return
    }
  }

  function refresh() {
    const now = nextSequence()
    return refreshTo(() => now)
  }

  if (options.reloadsOn) {
    watch(options.reloadsOn, () => {
      outdate()
      void reloadAt('filter')
    })
  }
  if (options.reloadsOnShow) onPageReturn(refresh)
  onSecondChance(() => state.failure && void inBackground(loadMore))
  const newestStep = () => (held.lastPage() > mostFollowing ? lastLostAnswer : lastStep).value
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
    update: held.update,
    remove: held.remove,
    keyOf: held.keyOf,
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
