/*
 * Lists staff club devices in two ways and changes the state of a single one.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface StaffClubDevice {
  id: string
  deviceName: string
  /** 0 free, 1 in use, 2 out of service. */
  usingStatus: number
}

interface DeviceQuery extends PageQuery {
  areaId: string
  keyword: string
}

/**
 * The filter `usingStatus` is text, but in a device it is a number, so convert it before passing
 * it on.
 */
export const findPageList = post<
  DeviceQuery & { sourceId: string; deviceStatus: number; usingStatus: string },
  PageResult<StaffClubDevice>
>('/mpBodyBuildingDevice/findPageList')
/** `status` is the new value of `usingStatus`. */
export const updateStatus = get<{ modelId: string; status: number }>('/mpBodyBuildingDevice/updateStatus')
/**
 * The two totals stand beside the page's own fields, not in the single devices.
 */
export const businessDevices = get<
  DeviceQuery & { businessId: string; type: string },
  PageResult<StaffClubDevice> & { peopleTotal: number; usingTotal: number }
>('/mpBodyBuildingDevice/businessDevices')
