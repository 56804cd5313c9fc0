import { defineStore } from 'pinia'
import { ref } from 'vue'
import * as file from '@/api/file'
import * as keys from '../cache'
import { settings } from '@/settings'
import { canLoadHttp, networkType, platformNumbers, systemInfo, type NetworkChange } from '@/platform'
import { keptRef } from '../keptRef'
import type { MobSysInfo } from '../types'

/** The device, the network, and the addresses that the app talks to. */
export const useAppStore = defineStore('app', () => {
  /** "1" Android, "2" iOS, "5" any other. */
  const deviceType = keptRef(keys.DEVICE_TYPE, '5')
  const deviceId = keptRef(keys.DEVICE_ID, '')
  const osPlatform = keptRef(keys.OS_PLATFORM, '')
  /** The address of the file server. The app puts it in front of the paths of stored files. */
  const gainBaseUrl = keptRef(keys.GAIN_BASE_URL, '')
  const apiBaseUrl = keptRef<string>(keys.API_BASE_URL, settings.apiBaseUrl)
  const appVersion = keptRef(keys.APP_VERSION, '')
  const mobSysInfo = keptRef<Partial<MobSysInfo>>(keys.MOB_SYS_INFO, {})
  const deviceSessionId = keptRef(keys.SETDEVUUID, '')
  const networkStatus = ref<NetworkChange>({ isConnected: true, networkType: 'none' })

  /**
   * Reads the device's data. Called after each start of the app, as soon as the first page shows, and before a request
   * if no device id is stored yet.
   */
  async function initDeviced() {
    const info = systemInfo()
    const { apiLevel: _, ...device } = info
    appVersion.value = device.version
    deviceId.value = device.deviceId
    osPlatform.value = device.platform
    deviceType.value = String(platformNumbers[device.platform] ?? 5)
    mobSysInfo.value = { ...device, appType: 1, networkType: await networkType(), timestamp: Date.now(), macAddr: '' }
    return info
  }

  async function initGainBaseUrl() {
    const answer = await file.initGainBaseUrl({})
    const host = answer.data?.baseUrl
    if (host) gainBaseUrl.value = `${canLoadHttp() ? 'http' : 'https'}://${host}`
    return answer
  }

  const getUuId = (id: string) => {
    deviceSessionId.value = id
  }
  const refreshApiBaseUrl = (url: string) => {
    apiBaseUrl.value = url
  }
  const setNetworkStatus = (status: NetworkChange) => {
    networkStatus.value = status
  }

  return {
    deviceType,
    deviceId,
    osPlatform,
    gainBaseUrl,
    apiBaseUrl,
    appVersion,
    mobSysInfo,
    deviceSessionId,
    networkStatus,
    initDeviced,
    initGainBaseUrl,
    getUuId,
    refreshApiBaseUrl,
    setNetworkStatus,
  }
})
