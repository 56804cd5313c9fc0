import { watch } from 'vue'
import { dayText } from '@/common/dates'
import { retryPictures } from '@/common/failedPictures'
import { NativeTips, tellOffline } from '@/common/nativeTips'
import { doWithout, lockPortrait, networkType, onInFront, onNetworkChange, setLightIcons } from '@/platform'
import { textOn, useAppStore, useRootStore, useThemeStore, useUserStore } from '@/store'
import { withoutToast } from '@/util/request'

/** Requests the daily point, which users get for each day on which they open the app. */
export async function getIntegral() {
  const { token, userInfo, integralDate, addIntegral } = useUserStore()
  if (!token || !userInfo.phone || integralDate === dayText(new Date())) return
  await addIntegral({ phone: userInfo.phone, integralType: 3, integral: 1 }, withoutToast).catch(doWithout)
}

function followForeground() {
  const root = useRootStore()
  root.vuex_running_status = { flag: '1', showCount: 0 }
  void getIntegral()
  onInFront(inFront => {
    const { showCount } = root.vuex_running_status
    root.vuex_running_status = inFront ? { flag: '2', showCount: showCount + 1 } : { flag: '3', showCount }
    if (!inFront) return
    retryPictures()
    void getIntegral()
  })
}

function followNetwork() {
  const app = useAppStore()
  onNetworkChange(status => {
    app.setNetworkStatus(status)
    if (status.isConnected) {
      NativeTips.hide()
      retryPictures()
      if (!app.gainBaseUrl) app.initGainBaseUrl().catch(doWithout)
      return
    }
    tellOffline()
  })
}

function followTheme() {
  const theme = useThemeStore()
  watch(() => textOn(theme.currentTheme.bgColor) === '#FFFFFF', setLightIcons, { immediate: true })
}

/**
 * Starts what the app does with the device while it is open, such as watching the network and keeping the screen
 * upright. The first page does not wait for any of it.
 */
export async function followDevice() {
  followForeground()
  followNetwork()
  followTheme()
  void lockPortrait()
  const app = useAppStore()
  await app.initDeviced()
  if ((await networkType()) !== 'none') await app.initGainBaseUrl().catch(doWithout)
}
