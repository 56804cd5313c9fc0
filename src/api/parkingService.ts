import type { Stored } from './types'

// The records of the parking service. Its address is a setting, so its operations stand beside the fee page.

export interface ChargeQuery {
  carNumber: string
  /** "1" for a medium or large vehicle. */
  largeCar: '0' | '1'
}

/** One stay of a vehicle in a car park. Amounts are in yuan. */
export type ParkingInOutRecord = Stored<{
  carNumber: string
  sysParkingId: string
  sysParkingName: string
  enterTime: string
  /** Still due. */
  realCharge: number | string
  /** Paid. */
  orderMoney: number | string
  /** By then a vehicle that has paid must be out. */
  effectiveTime: string
}>

export type ParkingInfo = Stored<{
  /** The name of the contact person. */
  contract: string
  phone: string
}>

export interface ParkingPayOrder {
  accountCode: string
  /** "wxv2pay" or "alipay". */
  payWay: string
  bizType: string
  /** The id of the stay. */
  bizId: string
  name: string
  platform: string
  platformType: number
  /** "NATIVE" asks for the order without paying. */
  tradeType?: string
}
