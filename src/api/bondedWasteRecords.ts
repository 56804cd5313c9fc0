import { get, post, type PageQuery } from '@/util/request'

/** Who takes a step of a collection, and for which company. */
export interface WasteHandler {
  userCode: string
  userName: string
  userTelephone: string
  collectCompanyId: string
  collectCompanyName: string
  createUserName: string
}

export interface WasteStep extends WasteHandler {
  sysId: string
  status: string
  note?: string
}

/** Creates the record, or saves it when it has a `sysId`. */
export const apply = post<object>('/bonded/bondedWasteRecords/save')
export const findPageList = post<PageQuery & { status: string; companyId?: string; collectCompanyId?: string }>(
  '/bonded/bondedWasteRecords/findPageList',
)
export const findById = get<{ modelId: string }>('/bonded/bondedWasteRecords/findById')
export const updateStatus = post<WasteStep>('/bonded/bondedWasteRecords/updateStatus')
export const findCollectCompany1 = get<void, { sysId: string; name: string }[]>(
  '/bonded/bondedWasteRecords/findCollectCompany1',
)
export const findCollectCompany = get<object>('/bonded/bondedWasteRecords/findCollectCompany')
