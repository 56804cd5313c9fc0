import { CapacitorHttp } from '@capacitor/core'
import { FileTransfer } from '@capacitor/file-transfer'
import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { Media } from '@capacitor-community/media'
import { settings } from '../settings'
import { DeviceError } from './errors'
import type { Upload, UploadAnswer } from './upload'

/** The folder for this module's temporary files. The user can clear it on the settings page. */
const directory = Directory.Cache

export const openOnPhone = (path: string) => FileViewer.openDocumentFromLocalPath({ path })

/** A path in the cache folder. The name comes from outside, and "../", plain or encoded, must not lead out of there. */
const cachePath = (name: string) => `${Date.now()}-${name.replace(/[\\/%]|\.\.+/g, '-')}`

/** Whether a download holds a web page: a Wi-Fi that wants a sign-in sends its own page in place of any file. */
async function isWebPage(path: string) {
  const { data } = await Filesystem.readFile({ path, length: 300 })
  return /^\s*<(!doctype html|html)/i.test(atob(String(data)))
}

export async function downloadToPhone(url: string, readTimeout: number, onProgress: (percent: number) => void) {
  const path = cachePath(new URL(url).pathname.split('/').at(-1)!)
  const { uri } = await Filesystem.getUri({ directory, path })
  const listener = await FileTransfer.addListener('progress', progress => {
    if (progress.url === url && progress.lengthComputable) {
      onProgress(Math.floor((100 * progress.bytes) / progress.contentLength))
    }
  })
  try {
    await FileTransfer.downloadFile({ url, path: uri, progress: true, readTimeout })
  } finally {
    await listener.remove()
  }
  if (await isWebPage(uri)) throw new DeviceError('failed', 'a web page in place of a file')
  return uri
}

const asDataUrl = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })

const asBase64 = async (blob: Blob) => (await asDataUrl(blob)).replace(/^.*,/, '')

/**
 * Uploads by a direct call to the phone's native side, since the phone shell's own `fetch` takes no time limit. Reports
 * no progress, and rejects after `readTimeout` ms without data.
 */
export async function uploadFromPhone({ url, headers, form }: Upload, readTimeout: number): Promise<UploadAnswer> {
  const entries = [...form].map(async ([key, value]) =>
    typeof value === 'string'
      ? { key, value, type: 'string' }
      : { key, value: await asBase64(value), type: 'base64File', contentType: value.type, fileName: value.name },
  )
  const { status, data } = await CapacitorHttp.request({
    method: 'POST',
    url,
    headers: { ...headers, 'Content-Type': 'multipart/form-data' },
    data: await Promise.all(entries),
    dataType: 'formData',
    connectTimeout: readTimeout,
    readTimeout,
  })
  return { status, text: typeof data === 'string' ? data : JSON.stringify(data) }
}

export async function writeToPhone(blob: Blob, name: string) {
  const data = await asBase64(blob)
  return (await Filesystem.writeFile({ directory, path: cachePath(name), data })).uri
}

export const copyOnPhone = async (from: string, name: string) =>
  (await Filesystem.copy({ from, to: cachePath(name), toDirectory: directory })).uri

/** Android saves pictures only to an album with a name, so the app makes one. */
async function ownAlbum() {
  const find = async () => (await Media.getAlbums()).albums.find(album => album.name === settings.appName)?.identifier
  const found = await find()
  if (found) return found
  await Media.createAlbum({ name: settings.appName })
  return find()
}

export async function saveToPhoneAlbum(blob: Blob, isAndroid: boolean) {
  const albumIdentifier = isAndroid ? await ownAlbum() : undefined
  const save = blob.type.startsWith('video/') ? Media.saveVideo : Media.savePhoto
  await save({ path: await asDataUrl(blob), albumIdentifier })
}

async function contentOf(path: string) {
  const { files } = await Filesystem.readdir({ path, directory })
  return files.map(file => ({ ...file, path: path ? `${path}/${file.name}` : file.name }))
}

export async function phoneCacheSize(path = ''): Promise<number> {
  const sizes = (await contentOf(path)).map(file => (file.type === 'directory' ? phoneCacheSize(file.path) : file.size))
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0)
}

/** Deletes everything in the cache folder. Skips what cannot be deleted. */
export async function clearPhoneCache() {
  await Promise.allSettled(
    (await contentOf('')).map(({ path, type }) =>
      type === 'directory'
        ? Filesystem.rmdir({ path, directory, recursive: true })
        : Filesystem.deleteFile({ path, directory }),
    ),
  )
}
