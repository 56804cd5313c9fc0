import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

/** The bill for one month of a lease: the rent and other fees, such as electricity. */
export interface ApartmentBill {
  id: string
  roomName: string | null
  contractNo: string | null
  month: string | null
  /** What is to be paid, deposit and late fee included. */
  realMoney: Yuan
  depositAmount: Yuan
  lateFee: Yuan
  latestDate: string | null
  /** "1" unpaid, "2" paid. */
  payStatus: string | null
  payTime: string | null
  /** 0 not invoiced, 1 invoiced. */
  invoiceStatus: number | string | null
  invoiceAmount: Yuan
  /** The area of the room in square metres. */
  area: number | string | null
  /** "1" if the park has released the bill to the tenant. */
  approvalStatus: string | null
  details: { feeName: string | null; money: Yuan }[] | null
}

interface BillQuery extends PageQuery {
  contractIds: string[]
  payStatus: number
  invoiceStatus?: number
  approvalStatus: string
}

export const findPageList = post<BillQuery, PageResult<ApartmentBill>>('/apartmentBill/findPageList')
export const findById = get<{ itemId: string }, ApartmentBill | null>('/apartmentBill/findById')
export const findListByInvoice = get<{ invoiceNum: string }, ApartmentBill[] | null>('/apartmentBill/findListByInvoice')
/** Reserves the bill for this user, who is about to pay it, so that nobody else pays it at the same time. */
export const saveRedis = post<ApartmentBill & { payerName: string }>('/apartmentBill/saveRedis')
export const save = post<object>('/apartmentBill/save')
