import type { Stored } from './types'

// Only the types of the parking service. Its operations are in `pages/home/search-parking`, since they do not go to the
// park's backend: the service has an address of its own, `parkingApiUrl` in `src/settings.ts`.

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
  /** The amount still due. */
  realCharge: number | string
  /** The amount paid so far. */
  orderMoney: number | string
  /** After a payment: until when the vehicle can leave without paying more. */
  effectiveTime: string
}>

export type ParkingInfo = Stored<{
  /** The name of the contact person. */
  contract: string
  phone: string
}>

export interface ParkingPayOrder {
  accountCode: string
  /** The payment provider, by its `payWay` in `platform/payProviders`. */
  payWay: string
  bizType: string
  /** The id of the stay (`ParkingInOutRecord`) that the user pays for. */
  bizId: string
  name: string
  platform: string
  platformType: number
  /**
   * With "NATIVE", `pay` of `pages/home/search-parking` returns the parking service's answer to its caller, and does
   * not open WeChat or Alipay.
   */
  tradeType?: string
}
