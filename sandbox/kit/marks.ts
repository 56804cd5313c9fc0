import type { Row } from './store'

/** Puts a person among those who like or have read something, or takes them out. Each person counts once. */
export function mark(markedBy: string[], { id }: Row, isMarked = true) {
  if (isMarked === markedBy.includes(id)) return
  if (isMarked) markedBy.push(id)
  else markedBy.splice(markedBy.indexOf(id), 1)
}
