import { reactive, ref } from 'vue'
import drawing from '../../art/pictures/loading_fail.png.svg?raw'

const inline = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`

/**
 * Shown in place of a picture that did not load. It is built into the app's script, so that it shows without a network,
 * too.
 */
export const failedSign = inline(drawing)
/** `failedSign` without its margin, for the small square of a menu icon. */
export const failedIcon = inline(drawing.replace(/viewBox="[^"]*"/, 'viewBox="44 44 72 72"'))

const failed = reactive(new Set<string>())
/**
 * Counts the calls of `retryPictures`. A component with its own marks for failed pictures watches this number, to
 * remove the marks.
 */
export const pictureRetries = ref(0)

export const hasFailed = (address: string) => failed.has(address)
export function markFailed(address: string) {
  failed.add(address)
}

export function retryPictures() {
  failed.clear()
  pictureRetries.value++
  for (const picture of document.querySelectorAll('img[data-failed]')) {
    picture.setAttribute('src', picture.getAttribute('src') ?? '')
  }
}

/**
 * Marks every `<img>` whose picture did not load, until it loads after all. The style sheet hides the marked images,
 * and with them the browser's sign for a broken picture.
 */
export function hideFailedPictures() {
  const mark = ({ target, type }: Event) => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-failed', type === 'error')
  }
  document.addEventListener('error', mark, true)
  document.addEventListener('load', mark, true)
}
