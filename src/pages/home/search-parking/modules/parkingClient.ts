/*
 * Wraps the request helpers so that an exported call only names its path and passes its data. The
 * addresses start with `parkingApiUrl` from the settings, and the reply's `data` is typed as
 * possibly `null`, so callers have to check it before use.
 */
import type { ChargeQuery, ParkingInfo, ParkingInOutRecord, ParkingPayOrder } from '@/api/parkingService'
import { settings } from '@/settings'
import { get, post, type RequestOptions } from '@/util/request'

const addressOf = (path: string) => `${settings.parkingApiUrl}/parking-api${path}`
const asJson = { header: { 'Content-Type': 'application/json' } }

const getRequest = <Data>(path: string, params: object) => get<object, Data | null>(addressOf(path), asJson)(params)
/**
 * `options` goes to the request helper unchanged. Of the calls below, only `findChargeByCarNumber`
 * lets its callers set it.
 */
const postRequest = <Data>(path: string, body: object, options?: RequestOptions) =>
  post<object, Data | null>(addressOf(path), asJson)(body, options)

/** Loads the vehicle's present stay in a car park, with the fee. `data` is `null` if the vehicle is in none. */
export const findChargeByCarNumber = (query: ChargeQuery, options?: RequestOptions) =>
  postRequest<ParkingInOutRecord>('/parking-server/parkingInOutRecord/common/findChargeByCarNumber', query, options)
export const getPayOrderInfo = (order: ParkingPayOrder) =>
  postRequest<{ payLaunchKey: string }>('/pay-server/pay/getPayOrderInfo', order)
export const findParking = (modelId: string) => getRequest<ParkingInfo>('/parking-server/parking/findById', { modelId })
export const findStay = (modelId: string) =>
  getRequest<ParkingInOutRecord>('/es-server/parkingInOutRecord/findById', { modelId })
