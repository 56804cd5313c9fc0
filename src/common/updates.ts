import { checkUpdate, checkUpdateLogging, type UpdateInfo } from '@/api/app'
import type { ApiResponse, RequestOptions } from '@/util/request'
import {
  appVersion,
  doWithout,
  downloadFile,
  installPackage,
  openOutside,
  platformNumbers,
  quitApp,
  readFile,
  restartApp,
  systemInfo,
  toast,
} from '@/platform'
import { hideLoading, showLoading } from '@/platform/toast'
import { settings } from '@/settings'
import { useAppStore } from '@/store'
import { isCode } from './codeTable'
import { fileAddress } from './fileAddress'
import { storedFiles } from './files'
import { isSetUp } from './outsideService'
import { $showUpdateModal, type PackageType } from './modal'

/**
 * Asks the backend whether there is a newer version. `kind` is 1 before the user signs in, and any other number
 * afterwards.
 */
export function $checkUpdate(kind: number, options?: RequestOptions) {
  const request = {
    appId: settings.appId,
    type: platformNumbers[systemInfo().platform] ?? -1,
    appType: 1,
    deviceId: useAppStore().deviceId,
    version: appVersion(),
  }
  return kind === 1 ? checkUpdate(request, options) : checkUpdateLogging(request, options)
}

/**
 * Whether the backend has a newer version for a phone. False in a browser, which gets the newest one with each reload.
 */
const isNewerThere = (info: UpdateInfo, platform: string) => info?.status === 1 && !!platformNumbers[platform]

type UpdateOffer = { kind: PackageType; path: string } | { kind: 'store' }

/**
 * The update that this phone can install, or `undefined` if there is none. `canVerify` is false if the app has no key
 * to check signatures: then no package is offered.
 */
export function updateOffer(info: UpdateInfo, platform: string, canVerify: boolean): UpdateOffer | undefined {
  const packageOf = (kind: PackageType, stored: string) => {
    const path = storedFiles(stored)[0]?.url
    return path ? { kind, path } : undefined
  }
  if (!isNewerThere(info, platform)) return undefined
  if (info.wgtUrl && canVerify) return packageOf('wgt', info.wgtUrl)
  if (platform === 'android') return canVerify ? packageOf('apk', info.uploadUrl) : undefined
  return info.pkgUrl ? { kind: 'store' } : undefined
}

const offerHere = (info: UpdateInfo) => updateOffer(info, systemInfo().platform, Boolean(settings.updateKey))

/** Whether a check found a newer version, even one that this phone cannot install. */
export const isOutdated = ({ data }: ApiResponse<UpdateInfo>) => isNewerThere(data, systemInfo().platform)

/** Whether a check found an update that this phone can install. */
export const offersUpdate = ({ data }: ApiResponse<UpdateInfo>) => offerHere(data) !== undefined

/** Offers the update that a check has found, if any. Does not wait for the user's answer. */
export async function $handleUpdateRes({ data }: ApiResponse<UpdateInfo>) {
  const offer = offerHere(data)
  if (offer) void propose(offer, data)
}

async function propose(offer: UpdateOffer, { note, isForceUpdate }: UpdateInfo) {
  const isForced = isCode(isForceUpdate, 1)
  const answer = await $showUpdateModal({
    title: offer.kind === 'store' ? '版本更新' : '发现新版本~',
    tipList: note ? note.split('&&&') : [],
    confirmText: '立即更新',
    cancelText: isForced ? '退出' : '稍后进行',
    ...(offer.kind !== 'store' && { downUrl: offer.path, packageType: offer.kind }),
  }).catch(doWithout)
  if (answer?.cancel && isForced) await quitApp()
  if (answer?.confirm && offer.kind === 'store' && isSetUp(settings.appStoreUrl))
    await openOutside(settings.appStoreUrl)
}

const bytesOf = (text: string) => Uint8Array.from(atob(text), letter => letter.charCodeAt(0))

/** `key`: an ECDSA P-256 public key (SPKI, Base64). `signature`: 64 raw bytes, made over the SHA-256 of the package. */
async function isSigned(content: BufferSource, signature: BufferSource, key: string) {
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' }
  const publicKey = await crypto.subtle.importKey('spki', bytesOf(key), algorithm, false, ['verify'])
  return crypto.subtle.verify(algorithm, publicKey, signature, content)
}

const isNewer = (version: string) => version.localeCompare(appVersion(), 'en', { numeric: true }) > 0

/**
 * The file with a package's version, which is at the root of a resource package, but deep inside an installation
 * package.
 */
const versionFiles = { wgt: 'version.txt', apk: 'assets/public/version.txt' }

async function versionOf(content: ArrayBuffer, kind: PackageType) {
  const { strFromU8, unzipSync } = await import('fflate')
  const wanted = versionFiles[kind]
  const files = unzipSync(new Uint8Array(content), { filter: ({ name }) => name === wanted })
  return files[wanted] ? strFromU8(files[wanted]) : ''
}

async function readPackage(path: string) {
  return (await readFile(path)).arrayBuffer()
}

/** Downloads a package and checks its signature. Undefined if the package is not newer than the app. */
async function downloadSigned(kind: PackageType, path: string, onProgress: (percent: number) => void) {
  const address = fileAddress(path)
  try {
    const file = await downloadFile(address, onProgress)
    const signature = await readPackage(await downloadFile(`${address}.sig`))
    const content = await readPackage(file)
    if (!(await isSigned(content, signature, settings.updateKey))) throw new Error('signature is wrong')
    const version = await versionOf(content, kind)
    if (!version) throw new Error('package has no version')
    // Take only a newer version: an old package is signed just as validly, but would bring back faults that were mended
    // since.
    if (isNewer(version)) return file
    toast('已是最新版，不需要更新')
    return undefined
  } catch (error) {
    console.warn('update was not taken', error)
    toast('更新失败', { duration: 1500 })
    throw '更新失败'
  }
}

const install = (file: string, kind: PackageType) =>
  installPackage(file, kind).catch(error => {
    toast('安装失败', { duration: 1500 })
    throw error
  })

/**
 * Downloads and installs a resource package, then restarts the app. Such a package replaces only the app's pages.
 * Returns false if the package is not newer than the app.
 */
export async function loadAndInstallWgt(path: string, onProgress: (percent: number) => void) {
  showLoading('下载安装包……')
  try {
    const file = await downloadSigned('wgt', path, onProgress)
    if (!file) return false
    await install(file, 'wgt')
  } finally {
    hideLoading()
  }
  restartApp()
  return true
}

/** Downloads an installation package, and hands it to the phone's own installer. */
export async function loadAndInstallApk(path: string, onProgress: (percent: number) => void) {
  let shown: number | undefined
  showLoading('开始下载：0%')
  const file = await downloadSigned('apk', path, percent => {
    const tens = Math.floor(percent / 10) * 10
    if (tens === shown) return
    shown = tens
    showLoading(`已下载：${tens}%`)
    onProgress(tens)
  }).finally(hideLoading)
  if (!file) return
  toast('正在准备环境，请稍后！')
  await install(file, 'apk')
}
