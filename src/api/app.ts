import { post } from '@/util/request'
import type { ImageRef } from './types'

interface UpdateCheckRequest {
  appId: string
  /** The platform: 1 Android, 2 iOS, -1 any other. */
  type: number
  appType: number
  deviceId: string
  /**
   * The version of the app's pages. The installed app may be older: a package from `wgtUrl` replaces only the pages.
   */
  version: string
}

export interface UpdateInfo {
  /** 1 when an update is offered. */
  status: number
  /** The package that replaces the app's pages with newer ones, without a new installation. */
  wgtUrl: ImageRef
  /** The installation package for Android. */
  uploadUrl: ImageRef
  /**
   * Not empty if the App Store has the update for iOS. The store's address is not here, but in `settings.appStoreUrl`.
   */
  pkgUrl: string
  /** What is new, as texts joined by "&&&". */
  note: string
  isForceUpdate: number
}

/** Checks for an update before the user has signed in. */
export const checkUpdate = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdate')
/** Checks for an update once the user has signed in. */
export const checkUpdateLogging = post<UpdateCheckRequest, UpdateInfo>('/app/checkUpdateLogging')
