import { watch } from 'vue'
import { topPage } from './pageStack'
import { readAddress } from './query'
import { shell } from './shell'
import { storage } from './storage'
import { toast } from './toast'

const key = 'left-for-another-app'

interface LeftPage {
  address: string
  /** A copy of `sessionStorage`, from which a reload restores the page. */
  kept: Record<string, string>
}

/**
 * Stores which page is open while the camera, an album or the file chooser is in front: a phone short of memory may end
 * the app meanwhile, and the next start then opens that page again.
 */
export async function whileAway<Result>(work: () => Promise<Result>): Promise<Result> {
  if (!shell()) return work()
  storage.set(key, { address: location.hash, kept: { ...sessionStorage } } satisfies LeftPage)
  const isBack = () => storage.remove(key)
  // Older web views do not report that the user has closed a chooser without a choice. So delete the stored page also
  // at the next tap in the app, which shows that the user is back.
  addEventListener('pointerdown', isBack, { capture: true, once: true })
  try {
    return await work()
  } finally {
    isBack()
  }
}

/**
 * Called before the app mounts. If the phone ended the app during `whileAway`, this makes the start look like a reload,
 * which opens the same page again.
 */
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
