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
  /** The page that was requested last, which a retry requests again. */
  let requested = 1
  /** Raised with each request of a page, so that late answers to earlier requests are ignored. */
  let round = 0
  let underWay: Promise<unknown> | undefined

  async function requestPage(number: number, query: PageQuery = { pageNum: number, pageSize: size }): Promise<void> {
    const ownRound = ++round
    requested = number
    state.failure = ''
    state.loading = true
    const sequence = nextSequence()
    const isQuiet = isInBackground()
    const before = number === 1 && held.asText()
    try {
      queries[number - 1] = query
      const answer = await load(query)
      if (ownRound !== round) return
      // If the user has changed a row meanwhile, say by a like, request page 1 again: this answer may be older, and
      // would undo the change on the screen.
      if (before && held.asText() !== before) return await inBackground(() => requestPage(1, query), isQuiet)
      held.take(number, answer?.data, sequence)
    } catch (error) {
      if (ownRound !== round) return
      state.failure = failureText(error)
      if (state.isOutdated && !options.keepsOnFailure) held.empty()
      state.isOutdated = false
      if ((error as { code?: number })?.code === undefined) console.warn('list page failed', number)
      if (number === 1 && rows.length && !isQuiet) void tellNotRefreshed(error)
    } finally {
      if (ownRound === round) state.loading = false
    }
  }

  const loadPage = (number: number) => (underWay = requestPage(number))

  function reloadAt(occasion: Occasion) {
    if (occasions.indexOf(options.empties) >= occasions.indexOf(occasion)) held.empty()
    return loadPage(1)
  }
  const reload = () => reloadAt('ask')
  /** Lets the old rows turn pale: they belong to another filter or search, and go if the list does not load. */
  function outdate() {
    state.filterChanges += 1
    state.isOutdated = true
  }
  const loadMore = () => (state.loading ? Promise.resolve() : loadPage(state.failure ? requested : held.lastPage() + 1))

  /**
   * Requests all loaded pages of the list again, in the background. Returns false if a request failed. Returns true even
   * if the answers came in vain: `state.sequence` then still tells that the rows are old.
   */
  async function refreshOnce() {
    const ownRound = round
    const before = held.asText()
    const sequence = nextSequence()
    const loaded = queries.slice(0, held.countPages())
    const newReplies: (Reply | undefined)[] = []
    /** Whether `requestPage` has run, newer answers have come, or a row has changed since the first request. */
    const isInVain = () =>
      ownRound !== round ||
      sequence < state.sequence ||
      held.asText() !== before ||
      // A step meanwhile may have moved a row into a page that had already arrived: the row would be missing.
      (loaded.length > 1 && sequence < lastStep.value)
    try {
      for (const query of loaded) {
        newReplies.push((await inBackground(() => load(query)))?.data)
        if (isInVain()) return true
      }
      state.failure = ''
      held.renew(newReplies, sequence)
      return true
    } catch (error) {
      doWithout(error)
      return false
    }
  }

  /**
   * Refreshes until the rows are at least as new as the sequence number that `wanted` returns, or until a request fails.
   * Waits first for what is already loading: it may bring rows that are new enough.
   */
  async function refreshTo(wanted: () => number) {
    do await underWay
    while (state.loaded && state.sequence < wanted() && (await (underWay = refreshOnce())))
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
