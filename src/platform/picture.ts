import { DeviceError, doWithout } from './errors'
import { toast } from './toast'

/** Pixels. Larger pictures are made smaller. */
export const longestSide = 1920

/** Draws a picture on a canvas, scaled down if one of its sides is longer than `longestSide`. */
export function draw(source: CanvasImageSource, width: number, height: number) {
  const scale = Math.min(1, longestSide / Math.max(width, height))
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  })
  const context = canvas.getContext('2d')
  if (!context) throw new DeviceError('unavailable', 'no canvas')
  context.drawImage(source, 0, 0, canvas.width, canvas.height)
  return { canvas, context }
}

const encode = (canvas: HTMLCanvasElement, type: string) =>
  new Promise<Blob>((resolve, reject) => {
    const take = (picture: Blob | null) =>
      picture ? resolve(picture) : reject(new DeviceError('failed', 'no picture'))
    canvas.toBlob(take, type, 0.82)
  })

/**
 * Draws a photo anew, which removes hidden data such as where it was taken. The photo is loaded into an `<img>`, since
 * that turns it upright.
 */
async function redrawn(file: File): Promise<File> {
  const image = Object.assign(new Image(), { src: URL.createObjectURL(file) })
  try {
    await image.decode()
    // Leave GIFs alone: drawn anew, they would keep only their first frame. Cameras make no GIFs, so a GIF does not
    // tell where a photo was taken.
    if (file.type === 'image/gif') return file
    const { canvas, context } = draw(image, image.naturalWidth, image.naturalHeight)
    const drawing = file.type === 'image/png' ? await encode(canvas, 'image/png') : undefined
    context.globalCompositeOperation = 'destination-over'
    context.fillStyle = '#fff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    const photo = await encode(canvas, 'image/jpeg')
    if (drawing && drawing.size < photo.size) return new File([drawing], file.name, { type: drawing.type })
    return new File([photo], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: photo.type })
  } finally {
    URL.revokeObjectURL(image.src)
    image.src = ''
  }
}

/**
 * The chosen files, their pictures drawn anew. Draws one after the other, since each takes 100 MB of memory meanwhile.
 * Leaves out pictures that cannot be read, and says so in a toast.
 */
export async function withRedrawnPictures(files: File[], isPicture: (file: File) => boolean): Promise<File[]> {
  const ready: File[] = []
  for (const file of files) {
    const taken = isPicture(file) ? await redrawn(file).catch(doWithout) : file
    if (taken) ready.push(taken)
  }
  if (ready.length < files.length) toast('无法读取该图片')
  return ready
}
