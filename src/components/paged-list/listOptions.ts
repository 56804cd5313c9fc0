import type { WatchSource } from 'vue'

export type Occasion = 'reply' | 'filter' | 'pull' | 'ask'

export interface PagedListOptions<Row, Reply = unknown> {
  /**
   * When the old rows leave the screen: with `reply`, when the new page 1 arrives. The other values remove them at
   * once: `filter` after a change of `reloadsOn`, `pull` also after a pull-down, `ask` at every reload.
   */
  empties: Occasion
  /**
   * For `empties: 'reply'`: the old rows stay even if the request after a change of `reloadsOn` fails. Without this
   * option, they disappear then.
   */
  keepsOnFailure?: boolean
  size?: number
  /** The backend sends all rows in one reply, so that there is no second page to load. */
  whole?: boolean
  /**
   * The list does not load when the page opens, for instance because it needs the opener's message. It first loads when
   * the page calls `reload()` or `reloadsOn` changes.
   */
  waits?: boolean
  /** Reloads the list when one of these values changes, for instance the tab or the search text. */
  reloadsOn?: WatchSource | WatchSource[]
  /** Reloads the list whenever the user comes back to the page. */
  reloadsOnShow?: boolean
  /**
   * Returns the rows of a reply. Needed only if the reply is no array and has them neither in `data`, `list` nor
   * `data.list`.
   */
  rowsOf?: (reply: NonNullable<Reply>) => readonly Row[] | null | undefined
  /** Returns the number of all rows. Needed only if the reply does not give it as `total` beside the rows. */
  totalOf?: (reply: NonNullable<Reply>) => number | string | null | undefined
  /** Returns false for rows to hide. They still count when the list works out whether all rows are loaded. */
  shows?: (row: Row) => unknown
  /** Returns the value that identifies a row; by default its `id`. */
  keyOf?: (row: Row) => unknown
}
