/*
 * Tests the device services against stubbed browser functions and the app's own sheets. A service
 * that asks the user adds a question to the shared `questions` list. The test therefore starts the
 * service without awaiting it, finds the question through `sheet`, and answers or fails it, which
 * settles the service's promise.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { questions, type Asked } from './asking'
import {
  choosePlace,
  currentPosition,
  DeviceError,
  openMap,
  requestPermission,
  scanCode,
  setTestPermission,
  setTestPosition,
} from './device'
import { asDeviceError } from './errors'
import * as printer from './labelPrinter'
import { payOrder } from './payment'
import { registerRoutes } from './index'
import { relaunch } from '../../test/madeUpPages'
import { heedSignals } from './shellFetch'

/**
 * Polls because a service may ask its question only after some asynchronous work. It looks at the
 * newest question only, so another kind on top keeps it waiting until the poll times out. The cast
 * is sound because the kind has just been compared.
 */
const sheet = async <Kind extends Asked['kind']>(kind: Kind) => {
  await expect.poll(() => questions.at(-1)?.kind).toBe(kind)
  return questions.at(-1) as unknown as Asked<Kind>
}

// Stubs of `fetch` and `navigator` would otherwise carry over into the next test.
beforeEach(() => vi.unstubAllGlobals())

const position = (answer: Pick<Geolocation, 'getCurrentPosition'>) =>
  vi.stubGlobal('navigator', { ...navigator, geolocation: answer })

test('a measured position is converted from WGS-84 to GCJ-02, a position set for a test is not', async () => {
  const coords = { longitude: 116.404, latitude: 39.915, accuracy: 20 }
  position({ getCurrentPosition: found => found({ coords } as GeolocationPosition) })
  const { longitude, latitude } = await currentPosition()
  // The conversion moves this point by about 0.006 degrees of longitude and 0.001 of latitude, so
  // five decimals, roughly a metre, reveal a skipped or repeated conversion.
  expect([longitude.toFixed(5), latitude.toFixed(5)]).toEqual(['116.41024', '39.91640'])
  // The same coordinates go in again while the geolocation stub still stands, so an unshifted
  // result shows that the test position was used as given.
  setTestPosition(coords)
  expect(await currentPosition()).toMatchObject({ longitude: 116.404, latitude: 39.915 })
})

test('the map application gets the longitude of a place first, then its latitude', async () => {
  // The mock keeps the link from navigating. Its `contexts` hold the `this` of each call, which is
  // the anchor with the finished address.
  const link = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  await openMap({ latitude: 22.5, longitude: 113.9 })
  expect(link.mock.contexts).toMatchObject([{ href: expect.stringContaining('position=113.9%2C22.5&') }])
})

// Code 1 is a refused permission, 2 an unavailable position and 3 a timeout. The message is empty,
// so the kind has to come from the number.
test.each([
  [1, 'denied'],
  [2, 'failed'],
  [3, 'failed'],
])('when the browser finds no position (code %i), the error counts as %s', async (code, kind) => {
  position({ getCurrentPosition: (_found, failed) => failed?.({ code, message: '' } as GeolocationPositionError) })
  await expect(currentPosition()).rejects.toMatchObject({ kind })
})

// The patterns are tried in order and the first match wins. A bare string has no name, code or
// message to search, so it ends as "failed".
test.each([
  [new DOMException('Share canceled', 'AbortError'), 'cancelled'],
  [{ code: 'OS-PLUG-BARC-0006', message: 'Scanning cancelled.' }, 'cancelled'],
  [{ message: 'User denied access to camera' }, 'denied'],
  [{ code: 'UNIMPLEMENTED', message: '"Payment" plugin is not implemented on android' }, 'unavailable'],
  ['lens fell off', 'failed'],
])('the failure %o of a browser or plugin counts as %s', (error, kind) => expect(asDeviceError(error).kind).toBe(kind))

test('a scanner that the user closes counts as cancelled, a broken one as failed', async () => {
  // Awaiting here would hang: the promise settles only once the sheet below is failed.
  const closed = scanCode()
  ;(await sheet('scan')).fail(new DeviceError('cancelled'))
  await expect(closed).rejects.toMatchObject({ kind: 'cancelled' })
  const failed = scanCode()
  ;(await sheet('scan')).fail(new DeviceError('failed', 'no code in the picture'))
  await expect(failed).rejects.toMatchObject({ kind: 'failed', message: 'no code in the picture' })
})

test('`relaunch` closes open sheets: the scanner rejects as cancelled, the place picker resolves with undefined', async () => {
  registerRoutes([{ path: '/', title: '', load: async () => ({ default: {} }) }])
  // The `catch` is attached at once, so the rejection that `relaunch` causes is already handled
  // when it comes.
  const answers = [scanCode().catch((error: DeviceError) => error.kind), choosePlace({ latitude: 1, longitude: 2 })]
  expect((await sheet('place')).question).toEqual({ latitude: 1, longitude: 2 })
  await relaunch('/')
  expect(await Promise.all(answers)).toEqual(['cancelled', undefined])
  expect(questions).toEqual([])
})

test.each([
  ['wxpay', 'cancelled', 'cancelled', '-2'],
  ['alipay', 'cancelled', 'cancelled', '6001'],
  ['wxpay', 'failed', 'failed', '-1'],
  ['alipay', 'unknown', 'unknown', '6004'],
] as const)(
  "a payment by %s that ends as %s is reported to the backend, and rejects as %s with the provider's code %s",
  async (provider, outcome, kind, code) => {
    // The backend accepts the report here, so the rejection stems from the outcome alone.
    const told = vi.fn(async () => new Response('{}'))
    vi.stubGlobal('fetch', told)
    const payment = payOrder({ provider, orderInfo: 'order-1' })
    ;(await sheet('pay')).answer(outcome)
    await expect(payment).rejects.toMatchObject({ kind, code })
    // The body is compared as text, so `orderInfo` must stay before `outcome`.
    expect(told).toHaveBeenCalledWith(
      '/sandbox/pay',
      expect.objectContaining({ body: JSON.stringify({ orderInfo: 'order-1', outcome }) }),
    )
  },
)

test('a payment that the backend does not accept counts as unknown, not as paid', async () => {
  // The sheet answers "paid", but the refused report leaves the payment unconfirmed.
  vi.stubGlobal('fetch', async () => new Response('{}', { status: 400 }))
  const payment = payOrder({ provider: 'alipay', orderInfo: 'order-1' })
  ;(await sheet('pay')).answer('paid')
  await expect(payment).rejects.toMatchObject({ kind: 'unknown', code: '6002' })
})

test('asking for several permissions returns the worst answer', async () => {
  expect(await requestPermission('CAMERA', 'BLUETOOTH_SCAN')).toBe(1)
  // The lowest number is the worst. CAMERA, asked first, gives 0 and BLUETOOTH_SCAN gives -1, so
  // stopping at the first answer below 1 would wrongly return 0.
  setTestPermission('BLUETOOTH_SCAN', -1)
  setTestPermission('CAMERA', 0)
  expect(await requestPermission('CAMERA', 'BLUETOOTH_SCAN')).toBe(-1)
})

test('openPrinter calls back even if it fails, and commands that nobody awaits keep their order', async () => {
  const connected = vi.fn()
  await printer.openPrinter('nobody', connected)
  expect(connected).toHaveBeenLastCalledWith(null)
  await printer.openPrinter({ name: 'B50W-0612' }, connected)
  expect(connected).toHaveBeenLastCalledWith(true)
  // These commands are deliberately not awaited. Only `commitJob` is, so the earlier ones must
  // have taken effect, in order, by the time it finishes.
  void printer.startJob({ width: 50, height: 30 })
  void printer.drawText({
    text: '一张很长很长很长的<办公桌>',
    x: 2,
    y: 3,
    width: 20,
    height: 6,
    fontHeight: 3,
    fontStyle: 0,
  })
  void printer.draw2DQRCode({ text: '333-1', x: 30, y: 5, width: 15 })
  // This resolves while the question about the labels is still unanswered; waiting for the answer
  // would block the test here.
  await printer.commitJob()
  const { question } = await sheet('labels')
  const label = decodeURIComponent(question.roll[0]!)
  // Two text elements show that the long text was wrapped, `&#60;` that its bracket was escaped,
  // and the path after them that the QR code was drawn last.
  expect(label).toMatch(/<text.*<text.*&#60;.*<path/)
})

test('a request of the phone app ends when its signal is aborted', async () => {
  // This request never settles by itself and ignores its signal, so only `heedSignals` can end it.
  // The stub must come first, or it would replace the `fetch` that `heedSignals` has set up.
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  heedSignals()
  const stop = new AbortController()
  const answer = fetch('https://park.example', { signal: stop.signal })
  stop.abort()
  await expect(answer).rejects.toMatchObject({ name: 'AbortError' })
})
