/**
 * The date and time in China at which every test file starts. With the real time, results would depend on the day:
 * samples have dates around "today", and forms offer days from "now" on. `TEST_TIME='2027-02-28 23:30' npm test` tries
 * another time.
 */
const start = process.env.TEST_TIME ?? '2026-12-26 20:10'

/**
 * Moves the clock by this many milliseconds. The function is also sent to the browser as text, so it must not use
 * anything outside of itself.
 */
export function shiftClock(by: number) {
  const realNow = Date.now
  const now = () => realNow() + by
  globalThis.Date = new Proxy(Date, {
    construct: (real, given, target) => Reflect.construct(real, given.length ? given : [now()], target),
    get: (real, name) => (name === 'now' ? now : Reflect.get(real, name)),
  })
}

export const setClock = () => shiftClock(Date.parse(`${start.replace(' ', 'T')}+08:00`) - Date.now())

/** A script that gives a browser the time of this process, in which the backend runs, too. */
export const sameClock = () => `(${shiftClock})(${Date.now() - Math.round(performance.timeOrigin + performance.now())})`
