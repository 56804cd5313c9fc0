import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

type Quantity = string | number | null

export interface EnterpriseBill {
  id: string
  /** A month or a day, its parts joined by "-" or "/". */
  accountPeriod: string | null
  /** 2: paid in full. */
  payStatus: number | null
  enterpriseName: string | null
  roomNames: string | null
  amountAll: Yuan
  amountReceive: Yuan
  amountPending: Yuan
  /** To be quoted in the transfer. */
  serialNumber: string | null
  billTime: string | null
}

export interface MeterReading {
  deviceNo: string | null
  lastVal: Quantity
  currVal: Quantity
  magnification: Quantity
  /** The enterprise's share of the meter. */
  percentage: Quantity
  useVal: Quantity
  beginTime: string | null
  endTime: string | null
  unitPrice: Yuan
}

export interface BillFeeItem {
  id: string
  feeName: string | null
  /** 1 by area, 2 water, 3 electricity, 4 by the ton, 5 a share of common electricity. */
  calcType: number | null
  beginTime: string | null
  endTime: string | null
  currUnitPrice: Yuan
  area: Quantity
  usage: Quantity
  amount: Yuan
  billEle: { billEnergyList: MeterReading[] | null } | null
  /** Shown in place of the readings. */
  noteList: string[] | null
}

interface BillDetail {
  detail: BillFeeItem[] | null
  /** Working days within which to pay. */
  workDay: number | null
  bank: string | null
  /** The holder of the account. */
  bankName: string | null
  bankNumber: string | null
  billPhone: string | null
}

export interface UninvoicedBill {
  id: string
  productName: string | null
  accountPeriod: string | null
  contractNo: string | null
  amount: Yuan
}

/** `status`: 0 to be paid, 1 paid. */
export const findPageList = post<
  PageQuery & { enterpriseId: string; areaId: string; status: number },
  PageResult<EnterpriseBill>
>('/enterpriseBill/findAppList')
export const findById = get<{ enterpriseId: string; accountPeriod: string }, BillDetail | null>(
  '/enterpriseBill/findBillDetail',
)
/** The bills without an invoice. `accountPeriod` reads "2024年03月". */
export const enterpriseInvoiceList = post<
  {
    enterpriseId: string
    invoiceStatus: number
    accountPeriod?: string
    feeItemId?: string
  },
  UninvoicedBill[] | null
>('/enterpriseBill/invoiceList')
