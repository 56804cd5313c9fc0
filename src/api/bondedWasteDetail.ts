import { post } from '@/util/request'
import type { WasteHandler } from './bondedWasteRecords'

export interface WasteItem {
  wasteName: string | null
  /** Yuan. */
  totalPrice: string | null
  /** Tonnes. */
  wasteWeight: string | null
  /** One stored path. */
  wasteImage: string | null
}

/** An item as it is sent. */
export interface WasteLine {
  name: string
  price: string
  weight: string
  url: string
  /** The photo on the device, of an item that was just entered. */
  imageUrl?: string
}

interface WeighedWaste extends WasteHandler {
  recordId: string
  /** Replaces all items of the order. */
  wasteDetail: WasteLine[]
}

export const saveDetail = post<WeighedWaste>('/bonded/bondedWasteDetail/saveDetail')
export const findDetailList = post<{ recordId: string }, WasteItem[] | null>('/bonded/bondedWasteDetail/findDetailList')
export const collect = post<object>('/bonded/bondedWasteDetail/save')
