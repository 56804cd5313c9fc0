import { ask } from './asking'
import { whileAway } from './away'
import { attempt, DeviceError, within } from './errors'
import { chooseByInput } from './fileInput'
import { pickedFile, readFile, type PickedFile } from './files'
import { draw, longestSide, withRedrawnPictures } from './picture'
import { shell } from './shell'
import { toast } from './toast'

type Source = 'album' | 'camera'
interface MediaChoice {
  kind?: 'image' | 'video'
  count?: number
  from?: Source[]
  /** Called with the number of files as soon as the user has chosen them: making them smaller then takes a while. */
  chosen?: (count: number) => void
}

/** Seconds. The phone's camera cannot be given a limit, so a longer recording is cut afterwards. */
const maxDuration = 15

/**
 * Makes a video smaller, and cuts a camera recording that is too long. If that fails or does not help, only removes the
 * video's tags, since they may name the place of the recording.
 */
async function compressedVideo(file: Blob, source?: Source): Promise<Blob> {
  const video = import('./video')
  const limit = source === 'camera' ? maxDuration : undefined
  const convert = async () => (await video).smallerVideo(file, limit)
  const smaller = await within(120_000, convert(), undefined)
  if (smaller?.isCut) toast(`最长可拍摄${maxDuration}秒，已保留前${maxDuration}秒`)
  if (smaller && (smaller.isCut || smaller.video.size < file.size)) return smaller.video
  const untagged = async () => (await video).untaggedVideo(file)
  return (await within(20_000, untagged(), undefined)) ?? file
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
    video.onloadeddata = () =>
      settle(draw(video, video.videoWidth, video.videoHeight).canvas.toDataURL('image/jpeg', 0.7))
    video.src = path
  })
}

async function describeVideo(file: File, source?: Source): Promise<PickedFile> {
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

/** Lets the user choose photos or one video from the album or the camera. Returns an empty list if the user cancels. */
export async function chooseMedia({ kind = 'image', count = 1, from = ['album', 'camera'], chosen }: MediaChoice = {}) {
  const limit = kind === 'video' ? 1 : count
  try {
    return await attempt(async () => {
      const only = from.length === 1 ? from[0] : undefined
      const source = shell() ? (only ?? (await ask('source', { kind }))) : only
      const all =
        shell() && source
          ? await whileAway(() => chooseOnPhone(kind, limit, source))
          : await chooseByInput({ accept: `${kind}/*`, multiple: limit > 1, camera: source === 'camera' })
      const files = all.slice(0, limit)
      chosen?.(files.length)
      if (kind === 'video') return Promise.all(files.map(file => describeVideo(file, source)))
      return (await withRedrawnPictures(files, () => true)).map(file => pickedFile(file, file.name))
    })
  } catch (error) {
    if (error instanceof DeviceError && error.kind === 'cancelled') return []
    throw error
  }
}

interface FileChoice {
  kind?: PickedFile['kind']
  count?: number
  extensions?: string[]
}

export const chooseFile = ({ kind = 'file', count = 1, extensions = [] }: FileChoice = {}) =>
  attempt(async () => {
    const accept = kind === 'file' ? extensions.map(extension => `.${extension}`).join() : `${kind}/*`
    const files = await whileAway(() => chooseByInput({ accept, multiple: count > 1 }))
    const isPicture = ({ type }: File) => kind === 'image' || type.startsWith('image/')
    return (await withRedrawnPictures(files.slice(0, count), isPicture)).map(file => pickedFile(file, file.name))
  })
