/**
 * Sequence numbers tell which of two requests or payments came first. They do not use the clock: if a phone's clock is
 * set back, a list could seem out of date for ever and reload without end.
 */
let last = 0
export const nextSequence = () => ++last

/**
 * The sequence number of a record that a page got from its opener. It is lower than all others, because the record may
 * have been loaded before a reload of the browser, which starts the count anew.
 */
export const oldestSequence = -1

const sequences = new WeakMap<object, number>()

/**
 * Gives the records of an answer the sequence number of their request: they may lack what has happened since the
 * request was sent.
 */
export function setSequence(sequence: number, records: readonly unknown[]) {
  for (const record of records) if (record instanceof Object) sequences.set(record, sequence)
}

/** The sequence number of a record. A record that has none yet gets the next one, as if it had been loaded just now. */
export function sequenceOf(record: object) {
  const sequence = sequences.get(record) ?? nextSequence()
  sequences.set(record, sequence)
  return sequence
}
