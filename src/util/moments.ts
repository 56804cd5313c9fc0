/** Moments are counted: by a phone's clock, which may be set back, a list could load without end. */
let count = 0
export const nextMoment = () => ++count

/** Of a record that another page, or the app before it was loaded anew, has handed over. */
export const longAgo = -1

const takenAt = new WeakMap<object, number>()

/** What an answer holds is as old as its request. */
export function takeFrom(moment: number, records: readonly unknown[]) {
  for (const record of records) if (record instanceof Object) takenAt.set(record, moment)
}

/** Any other record is new when it is first looked at. */
export function momentOf(record: object) {
  const moment = takenAt.get(record) ?? nextMoment()
  takenAt.set(record, moment)
  return moment
}
