import { watch } from 'vue'
import { topPage } from './pageStack'
import { readAddress } from './query'
import { shell } from './shell'
import { storage } from './storage'
import { toast } from './toast'

const key = 'left-for-another-app'

interface LeftPage {
  address: string
  /** What a reload would bring back. */
  kept: Record<string, string>
}

/**
 * While the camera, an album or the files are in front, a phone short of memory may end the app: the open page is noted
 * for then.
 */
export async function whileAway<Result>(work: () => Promise<Result>): Promise<Result> {
  if (!shell()) return work()
  storage.set(key, { address: location.hash, kept: { ...sessionStorage } } satisfies LeftPage)
  const isBack = () => storage.remove(key)
  // Older web views keep silent about a closed chooser, but whoever taps is back.
  addEventListener('pointerdown', isBack, { capture: true, once: true })
  try {
    return await work()
  } finally {
    isBack()
  }
}

/** Before the app mounts: after such an end the start is like a reload, which opens the page again. */
export function returnToLeftPage() {
  const left = storage.get<LeftPage>(key)
  if (!left) return
  storage.remove(key)
  history.replaceState(history.state, '', left.address)
  for (const [name, text] of Object.entries(left.kept)) sessionStorage.setItem(name, text)
  const { path } = readAddress(left.address.slice(1))
  const stop = watch(topPage, page => {
    if (page?.route.path !== path) return
    stop()
    toast('拍照或选择文件时，手机关闭了应用，请重新填写本页', { duration: 6000 })
  })
}
