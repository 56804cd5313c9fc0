/**
 * Tells what came before what. A counter, not the clock: if a phone's clock is set back, a list could seem outdated for
 * ever and load without end.
 */
let count = 0
export const nextMoment = () => ++count

/** The moment of records that another page has handed over, or that were kept over a reload: older than all others. */
export const longAgo = -1

const takenAt = new WeakMap<object, number>()

/** Gives the records of an answer the moment of its request: they may lack what has happened since. */
export function takeFrom(moment: number, records: readonly unknown[]) {
  for (const record of records) if (record instanceof Object) takenAt.set(record, moment)
}

/** The moment of a record. One that `takeFrom` has not seen counts as loaded at the first call. */
export function momentOf(record: object) {
  const moment = takenAt.get(record) ?? nextMoment()
  takenAt.set(record, moment)
  return moment
}
