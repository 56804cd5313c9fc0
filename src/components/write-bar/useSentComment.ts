import type { VNode } from 'vue'
import { reveal } from '@/platform'

/**
 * Scrolls a comment that the user has just sent into view, as soon as the reloaded list shows it. `rows` returns the
 * listed comments; `isOwn` tells whether a comment is the user's own.
 */
export function useSentComment<Row extends { id: unknown }>(
  rows: () => readonly Row[],
  isOwn: (row: Row) => boolean | undefined,
) {
  /** The ids of the comments that were listed when the user sent one; undefined until then. */
  let known: Set<unknown> | undefined
  return {
    /** Call it when the backend has stored the user's comment. */
    noteSent() {
      known = new Set(rows().map(({ id }) => id))
    },
    /** Call it in the hook `vue:mounted` of each listed comment. */
    showIfSent(row: Row, { el }: VNode) {
      if (!known || known.has(row.id)) return
      known.add(row.id)
      if (isOwn(row)) reveal(el as HTMLElement)
    },
  }
}
