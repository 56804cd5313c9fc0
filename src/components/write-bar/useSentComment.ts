import type { VNode } from 'vue'

/**
 * Scrolls the comment that the user has just sent into view. It does so when the comment appears in the list, which
 * loads again only after the sending. `rows` returns the listed comments, `isOwn` tells whether the user has written one.
 */
export function useSentComment<Row extends { id: unknown }>(rows: () => readonly Row[], isOwn: (row: Row) => unknown) {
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
      if (isOwn(row)) (el as HTMLElement).scrollIntoView({ behavior: 'smooth', block: 'center' })
    },
  }
}
