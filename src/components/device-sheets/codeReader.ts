import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'
import decodeQR from 'qr/decode.js'

interface NativeDetector {
  detect: (source: ImageData) => Promise<{ rawValue: string }[]>
}
type DetectorClass = new () => NativeDetector

/**
 * Reads QR codes in every browser. Other codes, such as bar codes, need a browser with a reader of its own
 * (`BarcodeDetector`).
 */
export function codeReader(onlyQr: boolean) {
  const Detector = (globalThis as { BarcodeDetector?: DetectorClass }).BarcodeDetector
  const detector = !onlyQr && Detector ? new Detector() : undefined
  return async (image: ImageData): Promise<string | undefined> => {
    try {
      return decodeQR(image)
    } catch {
      // There is no QR code in this picture. Look for other codes, if they are wanted and the browser can read them.
      return (await detector?.detect(image).catch(() => []))?.[0]?.rawValue
    }
  }
}

const canvas = () => document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

/** The given part of a picture as pixels, scaled down so that neither side is longer than `longest`. */
function pixels(context: CanvasRenderingContext2D, source: CanvasImageSource, area: DOMRect, longest: number) {
  const scale = Math.min(1, longest / Math.max(area.width, area.height))
  const width = Math.round(area.width * scale)
  const height = Math.round(area.height * scale)
  Object.assign(context.canvas, { width, height })
  context.drawImage(source, area.x, area.y, area.width, area.height, 0, 0, width, height)
  return context.getImageData(0, 0, width, height)
}

export async function readPicture(file: Blob, read: ReturnType<typeof codeReader>) {
  const bitmap = await createImageBitmap(file)
  const area = new DOMRect(0, 0, bitmap.width, bitmap.height)
  // Look at a small copy first, which is faster. A small code in a large photo is found only in a larger copy.
  return (await read(pixels(canvas(), bitmap, area, 800))) ?? read(pixels(canvas(), bitmap, area, 2400))
}

/** Shows the camera in a video element and reads its pictures until a code is found. */
export function useCamera(
  video: Ref<HTMLVideoElement | null>,
  read: ReturnType<typeof codeReader>,
  found: (text: string) => void,
) {
  const state = ref<'starting' | 'on' | 'none'>('starting')
  const context = canvas()
  let stream: MediaStream | undefined
  let isOver = false

  async function look() {
    const { videoWidth, videoHeight } = video.value ?? { videoWidth: 0, videoHeight: 0 }
    const side = Math.min(videoWidth, videoHeight)
    if (side) {
      const area = new DOMRect((videoWidth - side) / 2, (videoHeight - side) / 2, side, side)
      const text = await read(pixels(context, video.value!, area, 640))
      if (text && !isOver) return found(text)
    }
    if (!isOver) setTimeout(look, 120)
  }

  onMounted(async () => {
    try {
      stream = await navigator.mediaDevices.getUserMedia({
        video: { facingMode: 'environment', width: { ideal: 1280 } },
      })
      if (isOver || !video.value) return stop()
      video.value.srcObject = stream
      await video.value.play()
      state.value = 'on'
      void look()
    } catch (error) {
      console.warn('no camera', error)
      state.value = 'none'
    }
  })

  function stop() {
    isOver = true
    stream?.getTracks().forEach(track => track.stop())
  }
  onBeforeUnmount(stop)
  return state
}
