// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest'
import { Collection, startAfresh, type Row } from './kit/store'
import './server'

const eventFields = /^(create|release|publish|update|pay|verify|check|confirm|operate|apply|sign|return|refund)Time$/

afterEach(() => vi.useRealTimers())

/** Makes all samples anew, as at the given moment, and returns them by the names of their collections. */
function samplesAt(moment: string) {
  vi.useFakeTimers({ now: new Date(moment), toFake: ['Date'] })
  const load = vi.spyOn(Collection.prototype, 'load')
  startAfresh()
  const samples = new Map((load.mock.contexts as Collection<Row>[]).map(({ name, rows }) => [name, rows]))
  load.mockRestore()
  return samples
}

test.each(['2026-03-02 00:20:00', '2027-01-02 07:00:00', '2027-01-31 23:40:00'])(
  'no sample says that it was created, paid or checked after the present time, %s',
  moment => {
    const samples = samplesAt(moment)
    // Leave out the clock-ins: today's samples include times that are still to come. The backend hides these until
    // then.
    samples.delete('clockInRecord')
    const eventsAhead = [...samples].flatMap(([name, rows]) =>
      rows
        .flatMap(Object.entries)
        .filter(([field, time]) => eventFields.test(field) && (time ?? '') > moment)
        .map(([field, time]) => `${name}.${field} ${time}`),
    )
    expect(eventsAhead).toEqual([])
    expect(samples.get('bonded-parking-card')).toContainEqual(
      expect.objectContaining({ endTime: `${moment.slice(0, 4)}-12-31 23:59:59` }),
    )
  },
)
