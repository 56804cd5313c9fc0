import type { Row } from './store'

/** Notes in `markedBy` that a person likes or has read something, or no longer does. Each person counts once. */
export function mark(markedBy: string[], { id }: Row, isMarked = true) {
  if (isMarked === markedBy.includes(id)) return
  if (isMarked) markedBy.push(id)
  else markedBy.splice(markedBy.indexOf(id), 1)
}
