/*
 * Checks how `payOrder` ends in the phone app, with a fake plugin in place of the native one. Each
 * test sets what the plugin's `pay` does (answer late, reject or resolve), starts a payment and
 * looks at the result or at the `PaymentError`. A stubbed `Capacitor` global leads `payOrder` to
 * the phone's way of paying.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { payOrder, type PaymentError } from './payment'

/**
 * Vitest moves `vi.mock` above the imports, so the object its factory uses must be hoisted too.
 */
const provider = vi.hoisted(() => ({ pay: (): Promise<object> => new Promise(() => {}) }))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => provider }))

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const look = (state: DocumentVisibilityState) => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('an unanswered payment counts as unknown some seconds after the user returns; a late answer is used', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  let pay = (_: object) => {}
  vi.spyOn(provider, 'pay').mockReturnValueOnce(new Promise(resolve => (pay = resolve)))
  const ended = vi.fn()
  void payOrder({ provider: 'alipay', orderInfo: '' }).catch(ended)
  await vi.dynamicImportSettled()
  // Each return gives only 5 of the 8 seconds that `payOnPhone` waits. Leaving clears the timer,
  // so 5 + 5 seconds over two returns must not end the payment; the 5 seconds added below make 10
  // in one stay.
  for (const state of ['hidden', 'visible', 'hidden', 'visible'] as const) {
    look(state)
    await vi.advanceTimersByTimeAsync(state === 'hidden' ? 600_000 : 5000)
  }
  expect(ended).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(5000)
  const failure = ended.mock.lastCall![0] as PaymentError
  expect(failure).toMatchObject({ kind: 'unknown', code: '6004' })
  pay({ result: 'success' })
  expect(await failure.late).toEqual({ result: 'success' })
})

// The number 6001 matches because `payNatively` turns codes into strings. A bare string has no
// `code`, so it becomes '' and falls back to `unknown`, even if it reads "cancelled".
test.each([
  [
    { code: '6002', message: 'Network unavailable' },
    { kind: 'unknown', code: '6002' },
  ],
  [{ code: 6001 }, { kind: 'cancelled', code: '6001' }],
  [{ code: 'UNIMPLEMENTED', message: '"Payment" plugin is not implemented' }, { kind: 'unavailable' }],
  ['cancelled', { kind: 'unknown', code: '' }],
])('only the code of the error %o decides how a payment has ended, not its text', async (refusal, failure) => {
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  vi.spyOn(provider, 'pay').mockRejectedValueOnce(refusal)
  await expect(payOrder({ provider: 'alipay', orderInfo: '' })).rejects.toMatchObject(failure)
})

test('a payment that has ended no longer listens for the return of the user', async () => {
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  const [listen, stop] = [vi.spyOn(document, 'addEventListener'), vi.spyOn(document, 'removeEventListener')]
  vi.spyOn(provider, 'pay').mockResolvedValueOnce({ result: 'success' })
  await payOrder({ provider: 'alipay', orderInfo: '' })
  // Equal arguments matter: the browser removes a listener only if it gets the same event type and
  // function again.
  expect(stop.mock.calls).toEqual(listen.mock.calls)
  expect(listen).toHaveBeenCalledOnce()
})
