import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

type Quantity = string | number | null

export interface EnterpriseBill {
  id: string
  /** The month or the day that the bill covers, such as "2023-07" or "2023/07/05". */
  accountPeriod: string | null
  /** 2 if the bill is paid in full. With any other value, something is still to be paid. */
  payStatus: number | null
  enterpriseName: string | null
  roomNames: string | null
  amountAll: Yuan
  amountReceive: Yuan
  amountPending: Yuan
  /** The number that the tenant must quote in the bank transfer. */
  serialNumber: string | null
  billTime: string | null
}

export interface MeterReading {
  deviceNo: string | null
  lastVal: Quantity
  currVal: Quantity
  magnification: Quantity
  /** The share of the metered electricity that the enterprise has to pay for, such as "100%". */
  percentage: Quantity
  useVal: Quantity
  beginTime: string | null
  endTime: string | null
  unitPrice: Yuan
}

export interface BillFeeItem {
  id: string
  feeName: string | null
  /**
   * What the fee is calculated from: 1 the area of the rooms, 2 metered water, 3 metered electricity, 4 a quantity in
   * tonnes, 5 a share of the electricity for common areas.
   */
  calcType: number | null
  beginTime: string | null
  endTime: string | null
  currUnitPrice: Yuan
  area: Quantity
  usage: Quantity
  amount: Yuan
  billEle: { billEnergyList: MeterReading[] | null } | null
  /** Lines of text that explain the fee. Unless null, they are shown in place of the meter readings. */
  noteList: string[] | null
}

interface BillDetail {
  detail: BillFeeItem[] | null
  /** The bill must be paid within this number of working days after its receipt. */
  workDay: number | null
  bank: string | null
  /** The name of the account's holder, not of the bank. */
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

/** `status`: 0 lists the bills that are still to be paid, 1 the paid ones. */
export const findPageList = post<
  PageQuery & { enterpriseId: string; areaId: string; status: number },
  PageResult<EnterpriseBill>
>('/enterpriseBill/findAppList')
export const findById = get<{ enterpriseId: string; accountPeriod: string }, BillDetail | null>(
  '/enterpriseBill/findBillDetail',
)
/**
 * Lists the bills for which no invoice has been requested yet: the app always sends 0 as `invoiceStatus`.
 * `accountPeriod` is a month such as "2024年03月".
 */
export const enterpriseInvoiceList = post<
  {
    enterpriseId: string
    invoiceStatus: number
    accountPeriod?: string
    feeItemId?: string
  },
  UninvoicedBill[] | null
>('/enterpriseBill/invoiceList')
