import { post } from '@/util/request'
import type { ImageRef } from './types'

interface UpdateCheckRequest {
  appId: string
  /** 1 Android, 2 iOS, -1 any other. */
  type: number
  appType: number
  deviceId: string
  /** Of the installed package. */
  version: string
}

export interface UpdateInfo {
  /** 1 when an update is offered. */
  status: number
  /** Resource package. */
  wgtUrl: ImageRef
  /** Installation package for Android. */
  uploadUrl: ImageRef
  /** Not empty: iOS updates through the App Store. */
  pkgUrl: string
  /** Tips joined by "&&&". */
  note: string
  isForceUpdate: number
}

/** Before signing in. */
export const checkUpdate = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdate')
/** With a session. */
export const checkUpdateLogging = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdateLogging')
