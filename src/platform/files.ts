import { DeviceError, attempt, succeeds } from './errors'
import { shell } from './shell'

export interface PickedFile {
  /** The file's address on this device, for the `src` of an element or for `readFile`. */
  path: string
  name: string
  /** In bytes. Pictures and videos may be smaller than what the user has picked, since the app compresses them. */
  size: number
  kind: 'image' | 'video' | 'file'
  /** For a video: its first picture, as a data URL. */
  poster?: string
}

interface Download {
  size: number
  nativePath?: string
}
const downloads = new Map<string, Download>()

/** Where the phone keeps a downloaded file. */
const nativePath = (path: string) => downloads.get(path)?.nativePath

/** Frees the memory of a picked or downloaded file that nothing shows any more. */
export function releaseFile(path: string) {
  if (path.startsWith('blob:')) URL.revokeObjectURL(path)
  downloads.delete(path)
}

const kindOf = ({ type }: Blob) => (/^(image|video)\//.exec(type)?.[1] as 'image' | 'video' | undefined) ?? 'file'

export const pickedFile = (file: Blob, name: string): PickedFile => ({
  path: URL.createObjectURL(file),
  name,
  size: file.size,
  kind: kindOf(file),
})

/**
 * The web view's own `fetch`, for files on the phone. Capacitor keeps it as `CapacitorWebFetch`, and replaces `fetch`
 * by one that sends requests through the phone's native side.
 */
const localFetch = () => (globalThis as { CapacitorWebFetch?: typeof fetch }).CapacitorWebFetch ?? fetch

/** Encodes Chinese letters and blanks: up to iOS 16, requests of the phone app fail if their address holds any. */
const encoded = (url: string) => new URL(url, location.href).href

export const readFile = (path: string) =>
  attempt(async () => {
    const isRemote = /^https?:/.test(path) && !downloads.has(path)
    const answer = await (isRemote ? fetch(encoded(path)) : localFetch()(path))
    // Accept status 0, too: iOS answers with it when the app reads a video that is stored on the phone.
    if (!answer.ok && answer.status !== 0) throw new DeviceError('failed', `HTTP ${answer.status}`)
    return answer.blob()
  })

type Progress = (percent: number) => void
/** Milliseconds without data, after which a download fails. */
const silenceLimit = 30_000

async function downloadInBrowser(url: string, onProgress: Progress) {
  const stop = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(() => stop.abort(), silenceLimit)
  }
  try {
    wait()
    const answer = await fetch(url, { signal: stop.signal })
    if (!answer.ok || !answer.body) throw new DeviceError('failed', `HTTP ${answer.status}`)
    const type = answer.headers.get('content-type') ?? ''
    if (type.startsWith('text/html')) throw new DeviceError('failed', 'a web page in place of a file')
    const total = Number(answer.headers.get('content-length'))
    const parts: BlobPart[] = []
    let received = 0
    const reader = answer.body.getReader()
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      wait()
      parts.push(part.value)
      received += part.value.length
      if (total) onProgress(Math.min(100, Math.floor((100 * received) / total)))
    }
    const blob = new Blob(parts, { type })
    const path = URL.createObjectURL(blob)
    downloads.set(path, { size: blob.size })
    return path
  } catch (error) {
    throw stop.signal.aborted ? new DeviceError('failed', 'the server fell silent') : error
  } finally {
    clearTimeout(timer)
  }
}

const phoneFiles = () => import('./phoneFiles')

async function downloadOnPhone(url: string, onProgress: Progress) {
  const uri = await (await phoneFiles()).downloadToPhone(url, silenceLimit, onProgress)
  const path = shell()!.convertFileSrc(uri)
  downloads.set(path, { size: 0, nativePath: uri })
  return path
}

/** Downloads a file, and returns the path of the temporary copy. */
export const downloadFile = (url: string, onProgress: Progress = () => {}) =>
  attempt(async () => {
    const path = await (shell() ? downloadOnPhone : downloadInBrowser)(encoded(url), onProgress)
    onProgress(100)
    return path
  })

function saveCopy(blob: Blob, name: string) {
  const copy = URL.createObjectURL(blob)
  Object.assign(document.createElement('a'), { href: copy, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(copy), 60_000)
}

/**
 * Whether a file may open in a tab of the browser. The tab has the app's origin, so a script in an HTML or SVG file
 * could read the session.
 */
const isHarmless = ({ type }: Blob) => /^(application\/pdf|text\/plain|image\/(?!svg)|video\/)/.test(type)

/**
 * Opens a file in a new tab. Returns false if that is not possible: many browsers on phones cannot show documents, and
 * every browser opens a tab only if the user has just tapped.
 */
function openTab(path: string) {
  if (navigator.userActivation?.isActive === false || navigator.pdfViewerEnabled === false) return false
  const tab = window.open(path)
  // Cut the tab off from the app: otherwise a link in the document could load another page in place of the app.
  if (tab) tab.opener = null
  return !!tab
}

/**
 * Shows a document: in the phone's viewer, or in a new tab of the browser. The browser downloads it instead if
 * `isHarmless` allows no tab, or if none opens.
 */
export const openDocument = (path: string, name: string) =>
  attempt(async () => {
    if (shell()) {
      const { copyOnPhone, openOnPhone, writeToPhone } = await phoneFiles()
      const file = nativePath(path)
      return openOnPhone(file ? await copyOnPhone(file, name) : await writeToPhone(await readFile(path), name))
    }
    const blob = await readFile(path)
    if (!isHarmless(blob) || !openTab(path)) saveCopy(blob, name)
  })

export const saveToAlbum = (path: string, name = `${Date.now()}.jpg`) =>
  succeeds(async () => {
    const blob = await readFile(path)
    const bridge = shell()
    if (bridge) return (await phoneFiles()).saveToPhoneAlbum(blob, bridge.getPlatform() === 'android')
    saveCopy(blob, name)
  })

/** The size, in bytes, of the files that `clearCache` deletes. */
export async function cacheSize(): Promise<number> {
  if (shell()) return (await phoneFiles()).phoneCacheSize().catch(() => 0)
  return [...downloads.values()].reduce((sum, { size }) => sum + size, 0)
}

/** Deletes downloaded and other temporary files. Session, themes and settings stay. */
export async function clearCache(): Promise<void> {
  for (const path of downloads.keys()) releaseFile(path)
  if (shell()) await succeeds(async () => (await phoneFiles()).clearPhoneCache())
}

/**
 * Replaces the app's pages by those of a resource package (`wgt`) and reloads the app, or hands an installation package
 * (`apk`) to the system's installer.
 */
export const installPackage = (path: string, type: 'wgt' | 'apk') =>
  attempt(async () => {
    // Install nothing in a browser: it gets the newest build with every reload.
    if (!shell()) return
    const file = nativePath(path)
    if (!file) throw new DeviceError('failed', 'no such package')
    if (type === 'wgt') return (await import('./webBundle')).installWebBundle(await readFile(path))
    await (await phoneFiles()).openOnPhone(file)
  })
