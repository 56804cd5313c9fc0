/*
 * Defines orders that book periods of a venue's resource, with the requests that save them, look
 * up a line by scan and check a user in. Both order shapes extend one base but go to different
 * endpoints, so a field added to the base changes both request bodies.
 */
import { get, post } from '@/util/request'
import type { ParkOrderDetail } from './parkOrderDetail'
import type { ParkSlotDay } from './parkResource'

export interface ParkPeriod {
  beginTime: string
  endTime: string
}

interface ParkOrder {
  parkId: string
  parkName: string
  itemId: string
  itemName: string
  resourceId: string
  resourceName: string
  reserveDate: string
  timeList: ParkPeriod[]
  totalPrice: string
  userName: string
  phone: string
}

export interface OwnParkOrder extends ParkOrder, Pick<ParkSlotDay, 'cancelLimit' | 'interval'> {
  deviceId: string
  /**
   * Narrows the inherited list: `saveOrder` needs `time` in each entry, while `save` accepts plain
   * periods.
   */
  timeList: (ParkPeriod & { time: string })[]
}

interface ParkOrderOnBehalf extends ParkOrder, ParkPeriod {
  reserveTime: string
  status: number
  payStatus: number
}

export const saveOrder = post<OwnParkOrder>('/parkOrder/saveOrder')
export const save = post<ParkOrderOnBehalf>('/parkOrder/save')
/**
 * Compare the answer with 'NO_PERMISSION' before reading fields: a non-empty string passes a mere
 * null check.
 */
export const findByScan = get<{ modelId: string; phone: string }, ParkOrderDetail | 'NO_PERMISSION' | null>(
  '/parkOrder/findByScan',
)
/** Checks a user in (核销) for one line of a venue order. `modelId` is the id of this line, a `ParkOrderDetail`. */
export const updateStatus = get<{ modelId: string }>('/parkOrder/updateStatus')
