import type { WatchSource } from 'vue'

export type Occasion = 'reply' | 'filter' | 'pull' | 'ask'

export interface PagedListOptions<Row, Reply = unknown> {
  /**
   * Which reloads remove the old rows at once. `reply`: none. `filter`: those after a change of `reloadsOn`. `pull`:
   * also those after a pull-down. `ask`: all. Other reloads replace the old rows when the new page 1 arrives.
   */
  empties: Occasion
  /**
   * Keeps the old rows if the list fails to load after a change of `reloadsOn`. Only for `empties: 'reply'`: the other
   * values remove the old rows before the list loads.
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
  /**
   * Loads the list again in the background whenever the user comes back to the page. Only for rows that other people
   * change meanwhile: after a step of the user, every list loads again by itself.
   */
  reloadsOnShow?: boolean
  /**
   * Returns the rows of a reply, converted if need be. By default, the rows are the reply itself, its `data`, its
   * `list` or its `data.list`.
   */
  rowsOf?: (reply: NonNullable<Reply>) => readonly Row[] | null | undefined
  /** Returns the number of all rows. Needed only if the reply does not give it as `total` beside the rows. */
  totalOf?: (reply: NonNullable<Reply>) => number | string | null | undefined
  /** Returns false for rows to hide. They still count when the list works out whether all rows are loaded. */
  shows?: (row: Row) => unknown
  /**
   * Fields that the page itself adds to a row by `update`, for instance whether the row is unfolded. They stay when the
   * list loads again in the background.
   */
  ownFields?: (keyof Row)[]
  /** Returns the value that identifies a row; by default its `id`. */
  keyOf?: (row: Row) => unknown
}
