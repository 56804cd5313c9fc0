/*
 * Runs the functions of `device` against a simulated phone. `enterShell` takes the platform, the
 * answers of native methods under keys such as `Camera.requestPermissions`, and in some tests a
 * function that answers web requests. The phone it returns lists with `asked` the options of the
 * calls to a method, and sends the app an event with `tell`. Tests therefore enter the shell
 * before they call a service, then compare what the caller gets with what the native side was
 * asked.
 */
import { strToU8, zipSync } from 'fflate'
import { afterEach, expect, test, vi } from 'vitest'
import { enterShell, transferOnAndroid10, type Natives } from '../../test/phoneShell'
import { settings } from '../settings'
import * as device from './device'
import { pause } from './painting'
import { storage } from './storage'

// Stubbed globals such as `location` and `fetch` would otherwise reach into the next test.
afterEach(() => vi.unstubAllGlobals())

/**
 * Builds a native method that rejects with a plain object, not an `Error`, so the code under test
 * can rely only on `code` and `message`.
 */
const fails = (code: string, message: string) => () => Promise.reject({ code, message })

// Each row holds the native method, the service that should call it, the native answer and the
// value the caller should get. Some answers are converted on the way: `denied` becomes -1, the
// stored JSON text `"kept"` loses its quotes, and `isLocationOn` takes even an empty answer as
// true, because only a failing check means that the location is off.
test.each<[string, () => Promise<unknown>, object | undefined, unknown]>([
  ['ScreenBrightness.getBrightness', device.brightness, { brightness: 0.4 }, 0.4],
  ['ScreenBrightness.setBrightness', () => device.setBrightness(1), undefined, undefined],
  ['Clipboard.write', () => device.copyText('a'), undefined, true],
  ['Haptics.impact', device.vibrate, undefined, undefined],
  ['SystemBars.setStyle', () => device.setLightIcons(true), undefined, undefined],
  ['SplashScreen.hide', device.closeSplash, undefined, undefined],
  ['ScreenOrientation.lock', device.lockPortrait, undefined, undefined],
  ['Network.getStatus', device.networkType, { connectionType: 'wifi' }, 'wifi'],
  ['CapacitorBarcodeScanner.scanBarcode', device.scanCode, { ScanResult: 'door' }, 'door'],
  ['Camera.requestPermissions', () => device.requestPermission('CAMERA'), { camera: 'denied' }, -1],
  ['Geolocation.checkPermissions', device.isLocationOn, {}, true],
  ['SecureStorage.internalGetItem', () => device.secureStore.get('a'), { data: '"kept"' }, 'kept'],
  ['Share.share', () => device.shareCard({ title: '', summary: '', picture: '', link: '' }, 'chat'), {}, true],
  ['Filesystem.readdir', device.cacheSize, { files: [{ name: 'a', type: 'file', size: 7 }] }, 7],
])('%s is called on Android and iOS, and its answer comes back', async (method, service, answer, expected) => {
  for (const platform of ['android', 'ios'] as const) {
    const phone = enterShell(platform, { [method]: () => answer })
    expect(await service()).toEqual(expected)
    // Exactly one call is expected per platform; each round looks at its own phone, so the Android
    // call does not count for iOS.
    expect(phone.asked(method)).toHaveLength(1)
  }
})

test.each([
  ['android', 'App.exitApp', device.quitApp],
  ['ios', 'Quit.quit', device.quitApp],
  ['android', 'NativeSettings.openAndroid', device.openAppSettings],
  ['ios', 'Settings.open', device.openAppSettings],
] as const)('on %s, the app quits or opens the settings by %s', async (platform, method, service) => {
  const phone = enterShell(platform)
  await service()
  // `openAppSettings` starts the native call without returning its promise, so awaiting the
  // service is not enough and the test has to poll.
  await expect.poll(() => phone.asked(method)).not.toEqual([])
})

// The rows give the count, the state of the permission and the expected calls. A badge is set only
// with the permission granted. With a count of 0 the app merely checks the permission, so that
// clearing the badge never brings up a question.
test.each([
  [2, 'granted', [{ count: 2 }]],
  [2, 'denied', []],
  [0, 'prompt', []],
])(
  'with %d unread messages and the permission "%s", the app makes these calls to set the badge on its icon: %j',
  async (count, display, expected) => {
    const phone = enterShell('ios', {
      'Badge.requestPermissions': () => ({ display }),
      'Badge.checkPermissions': () => ({ display }),
    })
    await device.setBadge(count)
    expect(phone.asked('Badge.set')).toEqual(expected)
    expect(phone.asked('Badge.requestPermissions')).toHaveLength(count ? 1 : 0)
  },
)

test('on Android, one question for permission waits for the other, and the same one is asked only once', async () => {
  // Keeps each question open for 10 ms, so that the other requests come while it is unanswered.
  // The second `CAMERA` then finds the first one's promise in `unanswered` and shares it: three
  // requests, but one camera question. An immediate answer could hide a missing share.
  const allow = (name: string) => async () => {
    await pause(10)
    return { [name]: 'granted' }
  }
  const phone = enterShell('android', {
    'Camera.requestPermissions': allow('camera'),
    'Geolocation.checkPermissions': () => ({ coarseLocation: 'prompt' }),
    'Geolocation.requestPermissions': allow('coarseLocation'),
  })
  const names = ['CAMERA', 'ACCESS_FINE_LOCATION', 'CAMERA'] as const
  expect(await Promise.all(names.map(name => device.requestPermission(name)))).toEqual([1, 1, 1])
  expect(phone.asked('Camera.requestPermissions')).toHaveLength(1)
})

// A failing check tells nothing about the user's choice, so it counts as granted and the exact
// position is still requested. In the second row only `coarseLocation` is granted: that is enough
// for the answer 1, but `enableHighAccuracy` must then be false.
test.each([
  ['with its location switched off', fails('OS-PLUG-GLOC-0007', 'Location services are not enabled.'), true],
  ['that may tell the approximate position', () => ({ location: 'denied', coarseLocation: 'granted' }), false],
])('the location permission counts as granted on a phone %s', async (_, checkPermissions, enableHighAccuracy) => {
  const phone = enterShell('android', {
    'Geolocation.checkPermissions': checkPermissions,
    'Geolocation.getCurrentPosition': () => ({ coords: { latitude: 22.5, longitude: 113.9, accuracy: 2000 } }),
  })
  expect(await device.requestPermission('ACCESS_FINE_LOCATION')).toBe(1)
  expect(await device.currentPosition()).toMatchObject({ accuracy: 2000 })
  // In both cases the permission must count as granted without a question to the user.
  expect(phone.asked('Geolocation.requestPermissions')).toHaveLength(0)
  expect(phone.asked('Geolocation.getCurrentPosition')).toMatchObject([{ enableHighAccuracy }])
})

test('http addresses load in the phone app, but not in a browser page that came over https', () => {
  // Browsers block plain http content in pages that came over https, so this address alone makes
  // the first answer false. Entering the shell then has to turn it to true.
  vi.stubGlobal('location', new URL('https://localhost/'))
  expect(device.canLoadHttp()).toBe(false)
  enterShell('android')
  expect(device.canLoadHttp()).toBe(true)
})

test('while the user chooses a document, the open page is noted, in case the phone ends the app', async () => {
  enterShell('android')
  // The choice stays open during this test, so its promise is not awaited. The note is written
  // only after some asynchronous steps, hence the poll.
  void device.chooseFile()
  await expect.poll(() => storage.keys()).toContain('left-for-another-app')
  // Old web views do not report a chooser closed without a choice, but a tap in the app shows that the user is back.
  dispatchEvent(new Event('pointerdown'))
  // Checked without waiting: the tap itself has to remove the note, before `dispatchEvent`
  // returns.
  expect(storage.keys()).not.toContain('left-for-another-app')
})

test('onActive tells that the user is leaving the app', async () => {
  const phone = enterShell('ios')
  const heard = vi.fn()
  device.onActive(heard)
  await phone.tell('appStateChange', { isActive: false })
  expect(heard).toHaveBeenCalledWith(false)
})

test('any network counts as a connection, even if Android cannot reach its test server', async () => {
  const phone = enterShell('android')
  const heard = vi.fn()
  device.onNetworkChange(heard)
  // Both events say `connected: false` and differ only in `connectionType`, so the type must
  // decide: `wifi` gives true, `none` gives false.
  await phone.tell('networkStatusChange', { connected: false, connectionType: 'wifi' })
  await phone.tell('networkStatusChange', { connected: false, connectionType: 'none' })
  expect(heard.mock.calls).toMatchObject([[{ isConnected: true }], [{ isConnected: false }]])
})

test('a download works on Android 10: the manifest declares the storage permissions that the plugin needs there', async () => {
  enterShell('android', {
    'Filesystem.getUri': () => ({ uri: 'file:///cache/a.apk' }),
    'FileTransfer.downloadFile': transferOnAndroid10,
    'Filesystem.readFile': () => ({ data: '' }),
  })
  expect(await device.downloadFile('http://park.test/a.apk')).toBe('https://localhost/_capacitor_file_/cache/a.apk')
})

// `%2F` is an encoded slash and `%5C` a backslash; `%252F` turns into a slash only when decoded
// twice. `100%.apk` holds a malformed escape, on which `decodeURIComponent` throws, so such a name
// must not break the download either.
test.each(['..%2F..%2Fnew.apk', '..%252F..%252Fnew.apk', '..%5C..%5Cnew.apk', '100%.apk'])(
  'a download named %s stays inside the cache folder',
  async name => {
    // `getUri` repeats the path it is given, so a `..` or a slash that slipped through would show
    // up in the target of the download.
    const phone = enterShell('android', {
      'Filesystem.getUri': ({ path }) => ({ uri: `file:///cache/${path as string}` }),
      'Filesystem.readFile': () => ({ data: btoa('PK') }),
    })
    await device.downloadFile(`http://park.test/apps/${name}`)
    const [{ path }] = phone.asked('FileTransfer.downloadFile')
    // After the cache folder, the pattern admits one plain name of letters, digits, `_` and `-`,
    // then `.apk`: no further slash, dot or percent sign.
    expect(path).toMatch(/^file:...cache.[\w-]+\.apk$/)
  },
)

// On the phone, the content of the saved file has to give the page away, even with a line break
// before its doctype. In the browser, the response also names its type, `text/html`. Both must
// reject, so that the caller never opens such a page as a PDF.
test('the sign-in page of a Wi-Fi does not pass for the downloaded file', async () => {
  enterShell('android', {
    'Filesystem.getUri': () => ({ uri: 'file:///cache/a.pdf' }),
    'Filesystem.readFile': () => ({ data: btoa('\n<!DOCTYPE html><title>Wi-Fi</title>') }),
  })
  await expect(device.downloadFile('http://park.test/a.pdf')).rejects.toMatchObject({ kind: 'failed' })

  // Leaves the simulated phone, so that the second download takes the browser's way through
  // `fetch`.
  vi.unstubAllGlobals()
  vi.stubGlobal('fetch', async () => new Response('<p>', { headers: { 'content-type': 'text/html' } }))
  await expect(device.downloadFile('http://park.test/a.pdf')).rejects.toMatchObject({ kind: 'failed' })
})

test('without a place service, the phone finds the address of a position, or leaves the address empty', async () => {
  Object.assign(settings, { placeService: '' })
  const coords = { latitude: 22.54, longitude: 113.95, accuracy: 5 }
  const address = { administrativeArea: '广东省', locality: '深圳市', subLocality: '南山区', thoroughfare: '科苑路' }
  // `areasOfInterest` only repeats the house number here, which would make a useless name. The
  // expected name is therefore built from street and number: 科苑路 and 15 give 科苑路15.
  const natives: Natives = {
    'Geolocation.getCurrentPosition': () => ({ coords }),
    'NativeGeocoder.reverseGeocode': () => ({
      addresses: [{ ...address, subThoroughfare: '15', areasOfInterest: ['15'] }],
    }),
  }
  const phone = enterShell('android', natives)
  expect(await device.currentPosition({ withAddress: true })).toMatchObject({
    address: {
      name: '科苑路15',
      province: '广东省',
      city: '深圳市',
      district: '南山区',
      street: '科苑路',
      streetNumber: '15',
    },
  })
  expect(phone.asked('NativeGeocoder.reverseGeocode')).toMatchObject([{ latitude: 22.54, longitude: 113.95 }])

  // A phone without a geocoder must not cost the caller the position: the accuracy of 5 still
  // arrives, with an empty name in the address.
  enterShell('android', { ...natives, 'NativeGeocoder.reverseGeocode': fails('', 'Geocoder is not present') })
  expect(await device.currentPosition({ withAddress: true })).toMatchObject({ accuracy: 5, address: { name: '' } })
})

test('systemInfo tells the version of the pages, not of the installed app: a resource package replaces only the pages', async () => {
  enterShell('android', {
    'Preferences.keys': () => ({ keys: [] }),
    'Device.getInfo': () => ({ platform: 'android', osVersion: '14' }),
    'Device.getId': () => ({ identifier: 'a-b' }),
    'App.getInfo': () => ({ version: '1.0.0' }),
  })
  // `systemInfo` answers synchronously, so the native details must have been fetched before;
  // `startShell` has to finish first. The identifier `a-b` then comes out as `ab`, and the
  // installed app's 1.0.0 must not appear as the version.
  await (await import('./shellStart')).startShell()
  expect(device.systemInfo()).toMatchObject({ deviceId: 'ab', version: __APP_VERSION__ })
})

test('a resource package is unpacked where iOS looks for it, and all older packages but the running one are deleted', async () => {
  // The blank in `/my app` is deliberate: `getUri` returns it as `%20`, while the web view must be
  // given the real path. A path that was not decoded fails the pattern below.
  const place = ({ directory, path }: Record<string, string>) => `/my app/${directory}/${path}`
  const folder = '/my app/LIBRARY/NoCloud/ionic_built_snapshots'
  const natives: Natives = {
    'Filesystem.getUri': options => ({ uri: encodeURI(`file://${place(options)}`) }),
    'Filesystem.readFile': () => ({ data: btoa('PK') }),
    'Filesystem.readdir': () => ({ files: ['1', '2', '3'].map(name => ({ name, type: 'directory' })) }),
    'WebView.getServerBasePath': () => ({ path: `${folder}/2` }),
    // On a phone this call reloads the app, so it never settles.
    'WebView.setServerBasePath': () => new Promise(() => {}),
  }
  const phone = enterShell('ios', natives, () => new Response(zipSync({ 'index.html': strToU8('new') })))
  // Not awaited, because the installation cannot finish once `setServerBasePath` stays unanswered.
  // The poll waits for the call that makes the new folder permanent, which therefore must not
  // depend on that answer.
  void device.installPackage(await device.downloadFile('http://park.test/a.wgt'), 'wgt')
  await expect.poll(() => phone.asked('WebView.persistServerBasePath')).not.toEqual([])
  const [{ path }] = phone.asked('WebView.setServerBasePath')
  expect(path).toMatch(new RegExp(`^${folder}/\\d+$`))
  expect(phone.asked('Filesystem.writeFile').map(place)).toEqual([`${path}/index.html`])
  // Package 2 is the running one and has to stay, as the pages on the screen still load from it.
  // Package 3 goes despite its higher number.
  expect(phone.asked('Filesystem.rmdir').map(place)).toEqual([`${folder}/1`, `${folder}/3`])
})

test('a video that iOS serves with status 0 can be read, an error page cannot', async () => {
  // A plain object, because the `Response` constructor refuses the status 0. The size 4 below is
  // the length of "film".
  const video = { ok: false, status: 0, blob: async () => new Blob(['film']) }
  enterShell('ios', {}, url => (url.endsWith('.mov') ? video : new Response('', { status: 404 })))
  expect((await device.readFile('capacitor://localhost/_capacitor_file_/a.mov')).size).toBe(4)
  await expect(device.readFile('http://park.test/a.pdf')).rejects.toMatchObject({ kind: 'failed' })
})

test('the address of a file with Chinese letters and a blank is encoded for iOS', async () => {
  const asked: string[] = []
  enterShell('ios', {}, url => {
    // `searchParams.get` decodes the parameter `u` once. What is left must still be
    // percent-encoded, which shows that the file's address was encoded before it was put into the
    // request.
    asked.push(new URL(url).searchParams.get('u')!)
    return new Response('')
  })
  await device.readFile('http://park.test/活动 方案.pdf')
  expect(asked).toEqual(['http://park.test/%E6%B4%BB%E5%8A%A8%20%E6%96%B9%E6%A1%88.pdf'])
})

// The code has to decide, since the messages of 0018 and 0020 begin alike. Cancelling is no error:
// it resolves to an empty list, while the other two reject with the given `kind`.
test.each([
  ['0005', "Couldn't access your photo gallery because access wasn't provided.", 'denied'],
  ['0018', "Couldn't choose media from the gallery.", 'failed'],
  ['0020', "Couldn't choose media from the gallery because the process was canceled.", []],
])('chooseMedia turns the album error %s (%s) into %j', async (code, message, expected) => {
  enterShell('ios', { 'Camera.chooseFromGallery': fails(`OS-PLUG-CAMR-${code}`, message) })
  expect(await device.chooseMedia({ from: ['album'] }).catch(error => error.kind)).toEqual(expected)
})
