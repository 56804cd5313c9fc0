import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { InventoryItem } from './inventoryManager'

/**
 * One line of an order for goods. Until the line is saved, its `id` is that of the stock record from which the goods
 * come; a saved line has an id of its own.
 */
export interface RequestOrderLine extends InventoryItem {
  receiveQty: number
  note: string | null
  location?: string | null
  /** The quantity handed out so far. In an entry of `recordList`, the quantity handed out on that one occasion. */
  qty?: number | null
  /** 0 待出库, 1 部分出库, 2 已出库. */
  status?: number | null
  /** The quantity to hand out now. */
  outWareQty?: number | null
}

type IssuedEntry = Pick<RequestOrderLine, 'warehouseName' | 'materialName' | 'qty' | 'unit'>

export interface NewRequestOrder {
  areaId: string
  enterpriseId: string
  enterpriseName: string
  departmentId: string | null
  departmentName: string | null
  receiveName: string | null
  receivePhone: string | null
  totalItems: number
  /** When the goods are to be picked up. */
  preTime: string | null
  receiveUse: string | null
  note: string | null
  detailList: RequestOrderLine[] | null
}

export interface RequestOrder extends NewRequestOrder {
  id: string
  receiveCode: string
  createTime: string
  /** -1 已撤回, 0 待审核, 1 待出库, 2 部分出库, 3 已出库, 4 审核拒绝, 5 出库拒绝. */
  verifyStatus: number
  verifyTime: string | null
  totalRequestQty: number | null
  totalQty: number | null
  /** The goods handed out so far: one list for each occasion, under a title such as "第 1 次". */
  recordList: Record<string, IssuedEntry[] | null> | null
}

interface OrderQuery extends PageQuery {
  areaId: string
  enterpriseId: string
  /** If given, only the orders of the user with this phone number are listed. */
  phone?: string
  keyword?: string
  /** One status, or several joined by ",". */
  verifyStatus?: number | string
  isAuthority?: number
}

type Issue = RequestOrder & { verifyContent: string; realName: string; phone: string }

export const findPageList = post<OrderQuery, PageResult<RequestOrder>>('/requestOrder/findPageList')
export const findById = get<{ modelId: string }, RequestOrder | null>('/requestOrder/findById')
export const save = post<NewRequestOrder>('/requestOrder/save')
/**
 * Submits an order again after the user has changed it. `preTime` is the new pickup time, `preTimeFormat` the one
 * before the change, without seconds.
 */
export const resubmit = post<RequestOrder & { preTimeFormat: string }>('/requestOrder/resubmit')
/** Withdraws the user's own order. To approve or refuse an order, use `save` of `approvalRecordApi`. */
export const audit = post<{ id: string; verifyStatus: -1 }>('/requestOrder/audit')
/** Hands out the goods: of each line, the quantity in `outWareQty`. With `verifyStatus` 5, refuses to hand out any. */
export const outWare = post<Issue>('/requestOrder/outWare')
