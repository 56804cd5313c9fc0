import type { Row } from './store'

/**
 * Adds a person to `markedBy`, the ids of those who like a record or have read it; with `isMarked` false, takes the
 * person out. Each person is in the list only once.
 */
export function mark(markedBy: string[], { id }: Row, isMarked = true) {
  if (isMarked === markedBy.includes(id)) return
  if (isMarked) markedBy.push(id)
  else markedBy.splice(markedBy.indexOf(id), 1)
}
