import { askUser } from '@/common/modal'
import { openAppSettings, requestPermission } from '@/platform'
import { useRootStore } from '@/store'

const progress = { checking: 2, sentToSettings: 3, declined: 4, granted: 5 }

/**
 * Asks for the permission to read the phone's position, and returns whether the app has it. If not, a dialog offers to
 * open the phone's settings. A user who declines this offer does not see it again while the app runs.
 */
export async function mayLocate() {
  const root = useRootStore()
  const note = (state: number) => root.globalVuex('vuex_location_state', state)
  if (root.vuex_location_state === progress.checking) return false

  if ((await requestPermission('ACCESS_FINE_LOCATION')) === 1) {
    note(progress.granted)
    return true
  }
  const before = root.vuex_location_state
  if (before === progress.checking) return false
  note(progress.checking)
  if (before === progress.declined) {
    // Stay in `checking` for 300 ms: when the system's permission dialog closes, the page shows again and calls this
    // function, which would otherwise open that same dialog again.
    setTimeout(note, 300, progress.declined)
    return false
  }
  const answer = await askUser({
    title: '授权提示',
    content: '没有位置权限，您将无法使用定位功能！',
    confirmText: '去授权',
  })
  note({ confirm: progress.sentToSettings, cancel: progress.declined, none: before }[answer])
  if (answer === 'confirm') openAppSettings()
  return false
}
