import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, Stored } from './types'

export interface WasteApplication {
  companyId: string
  companyName: string
  userName: string
  userTelephone: string
  userCode: string
  createUserName: string
  itemCode: string
  itemName: string
  collectCompanyId: string
  collectCompanyName: string
  visitPlace: string
  visitTime: string
  wasteDetail: string
  wasteImage: ImageRef
  fileLength: number
  /**
   * "1" applied, "2" accepted, "3" to be collected, "4" to be checked, "5" check passed, "6" left the zone, "7" check
   * failed, "8" refused.
   */
  status: string
}

export interface WasteWorkOrder extends Omit<Stored<WasteApplication>, 'id'> {
  sysId: string
  createTime: string | null
  carNumber: string | null
}

/** The user who changes a waste order, and the company for which they act. */
export interface WasteHandler {
  userCode: string
  userName: string
  userTelephone: string
  collectCompanyId: string
  collectCompanyName: string
  createUserName: string
}

interface WasteStep extends WasteHandler {
  sysId: string
  status: string
  note?: string
}

/** Creates a waste order or, if `sysId` is given, changes the stored one. */
export const apply = post<WasteApplication | WasteWorkOrder>('/bonded/bondedWasteRecords/save')
export const findPageList = post<
  PageQuery & { status: string; companyId?: string; collectCompanyId?: string },
  PageResult<WasteWorkOrder>
>('/bonded/bondedWasteRecords/findPageList')
export const findById = get<{ modelId: string }, WasteWorkOrder | null>('/bonded/bondedWasteRecords/findById')
export const updateStatus = post<WasteStep>('/bonded/bondedWasteRecords/updateStatus')
export const findCollectCompany1 = get<void, { sysId: string; name: string }[] | null>(
  '/bonded/bondedWasteRecords/findCollectCompany1',
)
export const findCollectCompany = get<object>('/bonded/bondedWasteRecords/findCollectCompany')
