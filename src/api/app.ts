import { post } from '@/util/request'
import type { ImageRef } from './types'

export interface UpdateCheckRequest {
  appId: string
  /** 1 Android, 2 iOS, -1 any other */
  type: number
  appType: number
  deviceId: string
  /** of the installed package */
  version: string
}

export interface UpdateInfo {
  /** 1 when an update is offered */
  status: number
  /** resource package */
  wgtUrl: ImageRef
  /** installation package for Android */
  uploadUrl: ImageRef
  /** not empty: iOS updates through the App Store */
  pkgUrl: string
  /** tips joined by "&&&" */
  note: string
  isForceUpdate: number
}

/** before signing in */
export const checkUpdate = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdate')
/** with a session */
export const checkUpdateLogging = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdateLogging')
