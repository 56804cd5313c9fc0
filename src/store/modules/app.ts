import { defineStore } from 'pinia'
import { ref } from 'vue'
import * as file from '@/api/file'
import * as keys from '@/common/cache'
import { settings } from '@/settings'
import { networkType, systemInfo } from '@/platform'
import { keptRef } from '../keptRef'
import type { MobSysInfo, NetworkStatus } from '../types'

const deviceTypes: Record<string, string> = { android: '1', ios: '2' }

/** The device, the network, and the addresses that the app talks to. */
export const useAppStore = defineStore('app', () => {
  /** "1" Android, "2" iOS, "5" any other. */
  const deviceType = keptRef(keys.DEVICE_TYPE, '5')
  const deviceId = keptRef(keys.DEVICE_ID, '')
  const osPlatform = keptRef(keys.OS_PLATFORM, '')
  /** Stored files lie below this address. */
  const gainBaseUrl = keptRef(keys.GAIN_BASE_URL, '')
  const apiBaseUrl = keptRef<string>(keys.API_BASE_URL, settings.apiBaseUrl)
  const appVersion = keptRef(keys.APP_VERSION, '')
  const mobSysInfo = keptRef<Partial<MobSysInfo>>(keys.MOB_SYS_INFO, {})
  const deviceSessionId = keptRef(keys.SETDEVUUID, '')
  const networkStatus = ref<NetworkStatus>({ isConnected: true, networkType: 'none' })

  /** Reads the device anew; at the first request, too, when that comes before the start has got this far. */
  async function initDeviced() {
    const device = systemInfo()
    const { brand, model, pixelRatio, language, system, version, platform } = device
    appVersion.value = version
    deviceId.value = device.deviceId
    osPlatform.value = platform
    deviceType.value = deviceTypes[platform] ?? '5'
    mobSysInfo.value = {
      appType: 1, brand, model, pixelRatio, language, system, version, platform, deviceId: device.deviceId,
      networkType: await networkType(), timestamp: Date.now(), macAddr: '',
    }
    return device
  }

  async function initGainBaseUrl() {
    const answer = await file.initGainBaseUrl({})
    // The backend names the host only. Files come the way of all else, since an app on https may load none over http.
    gainBaseUrl.value = `${new URL(apiBaseUrl.value, location.href).protocol}//${answer.data.baseUrl}`
    return answer
  }

  const getUuId = (id: string) => { deviceSessionId.value = id }
  const refreshApiBaseUrl = (url: string) => { apiBaseUrl.value = url }
  const setNetworkStatus = (status: NetworkStatus) => { networkStatus.value = status }

  return {
    deviceType, deviceId, osPlatform, gainBaseUrl, apiBaseUrl, appVersion, mobSysInfo, deviceSessionId, networkStatus,
    initDeviced, initGainBaseUrl, getUuId, refreshApiBaseUrl, setNetworkStatus,
  }
})
