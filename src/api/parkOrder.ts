import { get, post } from '@/util/request'

export interface VenueOrder {
  parkId: string
  parkName: string
  itemId: string
  itemName: string
  resourceId: string
  resourceName: string
  userName: string
  phone: string
  totalPrice: number | string
}

export interface UserVenueOrder extends VenueOrder {
  cancelLimit: number | string
  deviceId: string
  timeList: { time: string; beginTime: string; endTime: string }[]
}

export interface VenueOrderOnBehalf extends VenueOrder {
  reserveDate: string
  reserveTime: string
  beginTime: string
  endTime: string
  timeList: { beginTime: string; endTime: string }[]
  status: number
  payStatus: number
}

export const saveOrder = post<UserVenueOrder>('/parkOrder/saveOrder')
export const save = post<VenueOrderOnBehalf>('/parkOrder/save')
/** The order, or "NO_PERMISSION" for somebody who may not write it off. */
export const findByScan = get<{ modelId: string; phone: string }>('/parkOrder/findByScan')
export const updateStatus = get<{ modelId: string }>('/parkOrder/updateStatus')
