import { post } from '@/util/request'
import type { WasteHandler } from './bondedWasteRecords'

export interface WasteItem {
  wasteName: string | null
  /** The price of the whole item in yuan. */
  totalPrice: string | null
  /** The weight in tonnes. */
  wasteWeight: string | null
  /** The stored path of the photo. Each item has only one photo. */
  wasteImage: string | null
}

/** A waste item as the form holds it and the app sends it. */
export interface WasteLine {
  name: string
  price: string
  weight: string
  url: string
  /**
   * The address of a newly picked photo on the phone; uploading it gives the `url`. Absent on items from the backend.
   */
  imageUrl?: string
}

interface WeighedWaste extends WasteHandler {
  recordId: string
  /** All items of the waste order. They replace those stored before. */
  wasteDetail: WasteLine[]
}

export const saveDetail = post<WeighedWaste>('/bonded/bondedWasteDetail/saveDetail')
export const findDetailList = post<{ recordId: string }, WasteItem[] | null>('/bonded/bondedWasteDetail/findDetailList')
export const collect = post<object>('/bonded/bondedWasteDetail/save')
