import { ask } from './asking'
import { attempt, DeviceError, doWithout, within } from './errors'
import { chooseByInput } from './fileInput'
import { pickedFile, readFile, type PickedFile } from './files'
import { shell } from './shell'
import { toast } from './toast'

type Source = 'album' | 'camera'
interface MediaChoice {
  kind?: 'image' | 'video'
  count?: number
  from?: Source[]
  /** Told at once how many were chosen; making them smaller takes a while. */
  chosen?: (count: number) => void
}

const longestSide = 1920
/** Seconds. No camera can be told to stop by itself, so a recording is cut afterwards. */
const maxDuration = 15

const toBlob = (canvas: HTMLCanvasElement) =>
  new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.82))

function draw(source: CanvasImageSource, width: number, height: number) {
  const scale = Math.min(1, longestSide / Math.max(width, height))
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  })
  const context = canvas.getContext('2d')
  if (!context) throw new DeviceError('unavailable', 'no canvas')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(source, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** A photo as small as a screen needs it; what the browser cannot read, or would only grow, stays as it is. */
async function compressed(file: Blob): Promise<Blob> {
  if (!/^image\/(?!gif|svg)/.test(file.type)) return file
  const bitmap = await createImageBitmap(file).catch(doWithout)
  if (!bitmap) return file
  const smaller = await toBlob(draw(bitmap, bitmap.width, bitmap.height))
  bitmap.close()
  return smaller && smaller.size < file.size ? smaller : file
}

/** What the device cannot convert within two minutes, or would only grow, stays as it is. */
async function compressedVideo(file: Blob, source?: Source): Promise<Blob> {
  const convert = async () =>
    (await import('./video')).smallerVideo(file, source === 'camera' ? maxDuration : undefined)
  const smaller = await within(120_000, convert(), undefined)
  if (smaller?.isCut) toast(`最长可拍摄${maxDuration}秒，已保留前${maxDuration}秒`)
  return smaller && (smaller.isCut || smaller.video.size < file.size) ? smaller.video : file
}

/** The first picture of a video, if the browser shows one within two seconds. */
function posterOf(path: string): Promise<string | undefined> {
  return new Promise(resolve => {
    const video = Object.assign(document.createElement('video'), { muted: true, preload: 'auto', playsInline: true })
    const settle = (poster?: string) => {
      clearTimeout(timer)
      video.removeAttribute('src')
      resolve(poster)
    }
    const timer = setTimeout(settle, 2000)
    video.onerror = () => settle()
    video.onloadeddata = () => settle(draw(video, video.videoWidth, video.videoHeight).toDataURL('image/jpeg', 0.7))
    video.src = path
  })
}

async function describe(file: File, source?: Source): Promise<PickedFile> {
  if (!file.type.startsWith('video/')) return pickedFile(await compressed(file), file.name)
  const video = await compressedVideo(file, source)
  const picked = pickedFile(video, video === file ? file.name : file.name.replace(/(\.\w+)?$/, '.mp4'))
  return { ...picked, poster: await posterOf(picked.path) }
}

async function chooseOnPhone(kind: 'image' | 'video', count: number, source: Source): Promise<File[]> {
  const { Camera, MediaTypeSelection } = await import('@capacitor/camera')
  const size = { quality: 85, targetWidth: longestSide, targetHeight: longestSide, correctOrientation: true }
  const takeOne = () => (kind === 'image' ? Camera.takePhoto(size) : Camera.recordVideo({ isPersistent: false }))
  const results =
    source === 'camera'
      ? [await takeOne()]
      : (
          await Camera.chooseFromGallery({
            ...size,
            mediaType: kind === 'image' ? MediaTypeSelection.Photo : MediaTypeSelection.Video,
            allowMultipleSelection: count > 1,
            limit: count,
          })
        ).results
  return Promise.all(
    results.map(async ({ webPath = '' }) => {
      const content = await readFile(webPath)
      return new File([content], webPath.split('/').pop() ?? '', { type: content.type || `${kind}/*` })
    }),
  )
}

/** Photos or one video from album or camera; an empty list when the user cancels. */
export async function chooseMedia({ kind = 'image', count = 1, from = ['album', 'camera'], chosen }: MediaChoice = {}) {
  const limit = kind === 'video' ? 1 : count
  try {
    return await attempt(async () => {
      const only = from.length === 1 ? from[0] : undefined
      const source = shell() ? (only ?? (await ask('source', { kind }))) : only
      const all =
        shell() && source
          ? await chooseOnPhone(kind, limit, source)
          : await chooseByInput({ accept: `${kind}/*`, multiple: limit > 1, camera: source === 'camera' })
      const files = all.slice(0, limit)
      chosen?.(files.length)
      return Promise.all(files.map(file => describe(file, source)))
    })
  } catch (error) {
    if (error instanceof DeviceError && error.kind === 'cancelled') return []
    throw error
  }
}
