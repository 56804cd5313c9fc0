/*
 * Tests how an update is offered, answered, downloaded and installed, with the phone, the settings
 * and the backend's check replaced by mocks. The mocks of phone and backend share the `phone`
 * object: tests set its platform, files and free room, and read from `done` which steps were
 * taken, in order. Signatures are not mocked: `offer` signs packages with a key pair made for this
 * run, and the code under test verifies them with real cryptography.
 */
import { strToU8, zipSync } from 'fflate'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { UpdateInfo } from '@/api/app'
import { settings } from '@/settings'
import { useAppStore } from '@/store'
import { updateModal } from './modal'
import { $checkUpdate, $handleUpdateRes, loadAndInstallApk, loadAndInstallWgt, updateOffer } from './updates'

/**
 * Made with `vi.hoisted`, since Vitest moves the `vi.mock` calls above the imports, and their
 * factories could otherwise run before this constant is set.
 */
const phone = vi.hoisted(() => ({
  platform: 'android',
  isFull: false,
  files: {} as Record<string, Uint8Array>,
  done: [] as string[],
  checks: [] as unknown[],
}))
vi.mock('@/api/app', () => ({
  checkUpdate: async (request: unknown) => phone.checks.push(['open', request]),
  checkUpdateLogging: async (request: unknown) => phone.checks.push(['session', request]),
}))
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  systemInfo: () => ({ platform: phone.platform }),
  appVersion: () => '3.1.0',
  downloadFile: async (url: string, onProgress?: (percent: number) => void) => {
    const name = url.split('/').at(-1) ?? ''
    if (!phone.files[name]) throw new Error('404')
    for (const percent of [4, 11, 19, 100]) onProgress?.(percent)
    return name
  },
  readFile: async (name: string) => new Blob([phone.files[name] as BlobPart]),
  installPackage: async (name: string) => {
    if (phone.isFull) throw new Error('no room')
    phone.done.push(`install ${name}`)
  },
  openOutside: async (url: string) => {
    phone.done.push(`open ${url}`)
  },
  restartApp: () => phone.done.push('restart'),
  quitApp: () => phone.done.push('quit'),
  toast: (text: string) => phone.done.push(text),
}))
// A plain copy of the settings, so that the second `beforeEach` can replace `updateKey` by the
// public key of this run.
vi.mock('@/settings', async original => {
  const { settings: real } = await original<{ settings: object }>()
  return { settings: { ...real, updateKey: 'a key' } }
})

const stored = (url: string) => JSON.stringify([{ url }])
const info = (fields: Partial<UpdateInfo>) => ({
  status: 1,
  wgtUrl: '',
  uploadUrl: '',
  pkgUrl: '',
  note: '',
  isForceUpdate: 0,
  ...fields,
})

beforeEach(() => {
  setActivePinia(createPinia())
  useAppStore().gainBaseUrl = 'https://files.example.com'
  Object.assign(phone, { platform: 'android', files: {}, done: [], checks: [] })
})

test('the check for updates sends the app’s version: to one address of the backend before the sign-in, to another afterwards', async () => {
  await $checkUpdate(1)
  phone.platform = 'web'
  await $checkUpdate(2)
  expect(phone.checks).toMatchObject([
    ['open', { type: 1, appType: 1, version: '3.1.0' }],
    ['session', { type: -1, appType: 1, version: '3.1.0' }],
  ])
})

const wgt = { wgtUrl: stored('a.wgt') }
const apk = { uploadUrl: stored('a.apk') }
// A resource package goes before both the installation package and the store. `wgtUrl: 'null'` is
// a filled text that names no file, and gives no offer instead of falling back to another kind. A
// `status` of '1' is refused, since it is compared strictly with the number 1.
test.each([
  ['android', { ...wgt, ...apk }, true, { kind: 'wgt', path: 'a.wgt' }],
  ['android', apk, true, { kind: 'apk', path: 'a.apk' }],
  ['android', { ...wgt, ...apk, isForceUpdate: 1 }, false, undefined],
  ['android', { pkgUrl: '1', wgtUrl: 'null' }, true, undefined],
  ['android', { ...wgt, status: '1' as never }, true, undefined],
  ['ios', { ...wgt, pkgUrl: '1' }, true, { kind: 'wgt', path: 'a.wgt' }],
  ['ios', { ...apk, pkgUrl: '1' }, true, { kind: 'store' }],
  ['ios', apk, true, undefined],
  ['web', { ...wgt, ...apk, pkgUrl: '1' }, true, undefined],
])('on %s, only installable updates are offered: %o, can verify: %s', (platform, fields, canVerify, expected) => {
  expect(updateOffer(info(fields), platform, canVerify)).toEqual(expected)
})

// An empty answer neither confirms nor cancels, so even a forced update then leaves the app open.
test.each([
  [1, 'cancel', '退出', ['quit']],
  [0, 'cancel', '稍后进行', []],
  [1, 'confirm', '退出', [`open ${settings.appStoreUrl}`]],
  [1, '', '退出', []],
] as const)(
  'only cancelling a forced update quits the app, and only "confirm" opens the store: forced %d, answer "%s"',
  async (isForceUpdate, answer, cancelText, expected) => {
    phone.platform = 'ios'
    // This returns while the dialog is still open, so its look can be checked before the answer.
    // What follows the answer comes later, hence the poll.
    await $handleUpdateRes({ code: 200, msg: '', data: info({ pkgUrl: '1', note: '更快&&&更稳', isForceUpdate }) })
    expect(updateModal.state.look).toMatchObject({ title: '版本更新', tipList: ['更快', '更稳'], cancelText })
    updateModal.answer(answer)
    await expect.poll(() => phone.done).toEqual(expected)
  },
)

const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' }
const { privateKey, publicKey } = await crypto.subtle.generateKey(algorithm, true, ['sign', 'verify'])

const versionFiles = { 'a.wgt': 'version.txt', 'a.apk': 'assets/public/version.txt' }
type Name = keyof typeof versionFiles
const packed = (name: Name, version: string) => zipSync({ [versionFiles[name]]: strToU8(version) })

/**
 * Puts a package and its signature where the mocked download finds them. Pass `signed` to get a
 * signature that belongs to another package.
 */
async function offer(name: Name, content: Uint8Array, signed = content) {
  const signature = await crypto.subtle.sign(algorithm, privateKey, signed as BufferSource)
  Object.assign(phone.files, { [name]: content, [`${name}.sig`]: new Uint8Array(signature) })
}

beforeEach(async () => {
  const key = Buffer.from(await crypto.subtle.exportKey('spki', publicKey)).toString('base64')
  Object.assign(settings, { updateKey: key })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test.each([
  ['a.wgt', loadAndInstallWgt, ['install a.wgt', 'restart']],
  ['a.apk', loadAndInstallApk, ['正在准备环境，请稍后！', 'install a.apk']],
] as const)(
  'installs %s only with a signature made for it; a package that is not newer than the app is skipped without an error',
  async (name, install, steps) => {
    const isRefused = () => expect(install(name, () => {})).rejects.toBe('更新失败')
    const newer = packed(name, '10.0.0')
    // Four refusals follow: no package; a package without a signature; version 11.0.0 with the
    // signature of 10.0.0; and a valid signature on a package whose version file is at the wrong
    // path.
    await isRefused()
    phone.files[name] = newer
    await isRefused()
    await offer(name, packed(name, '11.0.0'), newer)
    await isRefused()
    await offer(name, zipSync({ 'other/version.txt': strToU8('10.0.0') }))
    await isRefused()
    expect(phone.done.splice(0)).toEqual(Array(4).fill('更新失败'))

    // 10.0.0 shows that versions are compared by their numbers: as plain text it would come before
    // 3.1.0 and be skipped.
    for (const version of ['3.0.9', '3.1.0', '10.0.0']) {
      await offer(name, packed(name, version))
      await install(name, () => {})
    }
    expect(phone.done).toEqual([...Array(2).fill('已是最新版，不需要更新'), ...steps])
  },
)

test('if the phone has no room to install a package of either kind, a toast says that this has failed', async () => {
  await offer('a.wgt', packed('a.wgt', '10.0.0'))
  await offer('a.apk', packed('a.apk', '10.0.0'))
  phone.isFull = true
  await expect(loadAndInstallWgt('a.wgt', () => {})).rejects.toThrow('no room')
  const seen: number[] = []
  await expect(loadAndInstallApk('a.apk', percent => seen.push(percent))).rejects.toThrow('no room')
  // The reset before each test leaves `isFull` alone, so it is set back here.
  phone.isFull = false
  expect(phone.done).toEqual(['安装失败', '正在准备环境，请稍后！', '安装失败'])
  // The mocked download reports 4, 11, 19 and 100, which are rounded down to 0, 10, 10 and 100;
  // the repeated 10 is not passed on.
  expect(seen).toEqual([0, 10, 100])
})
