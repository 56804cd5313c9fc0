/**
 * Samples lie around "today", and forms offer days and hours from "now". So that no result depends on when and where the
 * tests run, each file starts at the same moment in the park, and the clock runs on from there.
 * `TEST_TIME='2027-02-28 23:30' npm test` tries another.
 */
const start = process.env.TEST_TIME ?? '2026-12-26 20:10'

/** Also sent to the browser as text, so it must not use anything outside of this function. */
export function shiftClock(by: number) {
  const realNow = Date.now
  const now = () => realNow() + by
  globalThis.Date = new Proxy(Date, {
    construct: (real, given, target) => Reflect.construct(real, given.length ? given : [now()], target),
    get: (real, name) => (name === 'now' ? now : Reflect.get(real, name)),
  })
}

export const setClock = () => shiftClock(Date.parse(`${start.replace(' ', 'T')}+08:00`) - Date.now())

/** Gives a browser the time of this process, which is its backend's. */
export const sameClock = () => `(${shiftClock})(${Date.now() - Math.round(performance.timeOrigin + performance.now())})`
