import type { Row } from './store'

/**
 * Adds a person's id to `markedBy`, such as the list of those who like a record; with `isMarked` false, removes it. No
 * id is in the list twice.
 */
export function mark(markedBy: string[], { id }: Row, isMarked = true) {
  if (isMarked === markedBy.includes(id)) return
  if (isMarked) markedBy.push(id)
  else markedBy.splice(markedBy.indexOf(id), 1)
}
