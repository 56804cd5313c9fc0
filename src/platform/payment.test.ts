import { afterEach, expect, test, vi } from 'vitest'
import { payOrder } from './payment'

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

test("a phone's provider has all the time while it is in front, and a few seconds once the user is back", async () => {
  vi.useFakeTimers()
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  const ended = vi.fn()
  void payOrder({ provider: 'alipay', orderInfo: '' }).catch(ended)
  await vi.dynamicImportSettled()
  look('hidden')
  await vi.advanceTimersByTimeAsync(600_000)
  look('visible')
  await vi.advanceTimersByTimeAsync(5000)
  expect(ended).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(5000)
  expect(ended.mock.lastCall).toMatchObject([{ kind: 'failed', message: expect.stringContaining('支付宝:6004') }])
})

test('it listens for the return of the user no longer than it pays', async () => {
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  const [listen, stop] = [vi.spyOn(document, 'addEventListener'), vi.spyOn(document, 'removeEventListener')]
  vi.spyOn(provider, 'pay').mockResolvedValueOnce({ result: 'success' })
  await payOrder({ provider: 'alipay', orderInfo: '' })
  expect(stop.mock.calls).toEqual(listen.mock.calls)
  expect(listen).toHaveBeenCalledOnce()
})
