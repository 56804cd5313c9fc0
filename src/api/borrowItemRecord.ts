import { post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

export interface BorrowItemRecord {
  id: string
  code: string
  itemId: string
  itemName: string
  /** 1 需要归还, 0 无需归还. */
  itemType: number | null
  quantity: number
  /** The deposit for all pieces together. */
  deposit: Yuan
  /** "1" 未支付, "2" 已支付, "3" 无需支付. */
  payStatus: string | null
  /** -1 已取消, 0 待审核, 1 审核拒绝, 2 待领取, 3 待归还, 4 已完成. */
  status: number
  contractName: string | null
  phone: string
  preTime: string
  returnTime: string | null
  note: string | null
}

interface BorrowApplication {
  itemId: string
  itemName: string
  name: string
  /** How many pieces could be borrowed when the user applied. */
  total: number | null
  quantity: string
  singleDeposit: Yuan
  deposit: string
  contractName: string
  phone: string
  preTime: string
  note: string
  areaId: string
  userId: string
  optUsername: string
  enterpriseId: string
  enterpriseName: string
  departmentName: string
}

/** Answers the id of the new record. */
export const save = post<BorrowApplication, string>('/borrowItemRecord/save')
export const findPageList = post<PageQuery & { areaId: string; keyword: string }, PageResult<BorrowItemRecord>>(
  '/borrowItemRecord/findPageList',
)
export const cancel = post<{ id: string; status: number; userName: string }>('/borrowItemRecord/cancel')
