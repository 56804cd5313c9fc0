import { reactive, shallowReactive, watch } from 'vue'
import { setSequence } from '@/util/sequence'
import type { PagedListOptions } from './listOptions'
import { countOf, pageRows, renewedRow } from './pageRows'

/**
 * Holds what has arrived of a list, and knows whether more is to come. It requests nothing itself: that is up to
 * `usePagedList`.
 */
export function listRows<Reply, Row>(options: PagedListOptions<Row, Reply> & { size: number }) {
  const { size, shows = () => true, keyOf = (row: Row) => (row as { id?: unknown }).id } = options
  const state = reactive({
    /** True if page 1 has arrived since the list was last emptied. */
    loaded: false,
    finished: false,
    /** True while the list loads for a new filter or search and still shows the rows of the old one. */
    isOutdated: false,
    total: 0,
    /**
     * The sequence number of the request that brought page 1 of the list. After a later step of the user, anywhere in
     * the app, the list loads again.
     */
    sequence: 0,
    /** The reply to the last request that succeeded, for callers that need more of it than its rows. */
    reply: undefined as Reply | undefined,
  })
  const rows = shallowReactive<Row[]>([])
  /** The rows that `shows` hides. */
  let leftOut: Row[] = []
  /** The replies of the loaded pages, page 1 first. */
  const replies: (Reply | undefined)[] = []
  /** How often the page has changed or removed rows since page 1 arrived, by `update`, `remove` or in `rows` itself. */
  let changes = 0
  watch(rows, () => (changes += 1), { flush: 'sync' })

  const received = () => rows.length + leftOut.length

  function empty() {
    rows.length = 0
    leftOut = []
    replies.length = 0
    Object.assign(state, { loaded: false, isOutdated: false, total: 0 })
  }

  function read(reply: Reply | undefined) {
    if (reply == null) return { found: [] }
    const usual = pageRows(reply)
    const found = options.rowsOf ? (options.rowsOf(reply) ?? []) : (usual.rows as Row[])
    return { found, total: options.totalOf ? countOf(options.totalOf(reply)) : usual.total }
  }

  /**
   * Adds the rows of a page that has arrived; page 1 replaces all rows. `sequence` is the sequence number of its request.
   * `former`: the old rows by their key, if the page has loaded again in the background.
   */
  function take(number: number, reply: Reply | undefined, sequence: number, former?: Map<unknown, Row>) {
    // Drop a page that does not follow the last one any more: `remove` has moved its rows, or `renew` has brought them.
    if (number > 1 && number !== replies.length + 1) return
    const { found: all, total } = read(reply)
    const changesBefore = number === 1 ? 0 : changes
    const found = former ? all.map(row => row && renewedRow(row, former.get(keyOf(row)), options.ownFields)) : all
    setSequence(sequence, found)
    if (number === 1) {
      empty()
      state.sequence = sequence
    }
    replies.push(reply)
    const known = new Set([...rows, ...leftOut].map(keyOf))
    const fresh = found.filter(row => row != null && (keyOf(row) == null || !known.has(keyOf(row))))
    rows.push(...fresh.filter(row => shows(row)))
    leftOut.push(...fresh.filter(row => !shows(row)))
    state.reply = reply as never
    state.total = total ?? rows.length
    state.loaded = true
    // Use the total if there is one. A page without new rows need not be the last: rows that others have added push
    // known rows on to later pages.
    const isLast =
      total === undefined ? !fresh.length || found.length < size : received() >= total || number * size >= total
    state.finished = options.whole || !found.length || isLast
    changes = changesBefore
  }

  /**
   * Takes the replies of all loaded pages, which were requested again. Pages that have arrived meanwhile stay. Rows that
   * are equal stay the same objects. If nothing has changed at all, they also keep their old sequence number.
   */
  function renew(newReplies: (Reply | undefined)[], sequence: number) {
    const all = [...newReplies, ...replies.slice(newReplies.length)]
    // Keep the old reply if nothing has changed: a new one could make a page show its dialog about a search without
    // results again.
    if (!changes && JSON.stringify(all) === JSON.stringify(replies)) {
      state.sequence = sequence
      return
    }
    const keyed = [...rows, ...leftOut].filter(row => keyOf(row) != null)
    const former = new Map(keyed.map(row => [keyOf(row), row]))
    all.forEach((reply, index) => take(index + 1, reply, sequence, former))
  }

  /**
   * Returns the index of a row. Compares keys, too, since the caller may hold a copy: `update` and messages between
   * pages make copies.
   */
  const placeOf = (row: Row) =>
    rows.findIndex(other => other === row || (keyOf(row) != null && keyOf(other) === keyOf(row)))

  /** Changes a row by replacing it. A change inside the row object would not show: only whole rows are watched. */
  function update(row: Row, change: Partial<Row>) {
    const index = placeOf(row)
    if (index >= 0) rows[index] = { ...rows[index]!, ...change }
  }

  function remove(row: Row) {
    const index = placeOf(row)
    if (index < 0) return
    rows.splice(index, 1)
    state.total -= 1
    // Let `loadMore` request the last page again: on the backend, a row that was not loaded yet has moved up into it.
    replies.splice(Math.floor(received() / size))
  }

  return {
    rows,
    state,
    keyOf,
    /** The number of the last page that has arrived; 0 before the first one. `remove` may lower it. */
    lastPage: () => replies.length,
    /** How many pages to request for all rows: `remove` may have lowered `lastPage` while rows of that page stay. */
    countPages: () => Math.max(1, replies.length, Math.ceil(received() / size)),
    changes: () => changes,
    empty,
    take,
    renew,
    update,
    remove,
  }
}
