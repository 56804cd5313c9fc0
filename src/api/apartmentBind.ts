import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface LeaseIdentity {
  name: string
  phone: string
  idCard: string
  roomNames: string
}

/** A lease that the user has bound to the account. Ended leases are listed, too: their rent may still be due. */
export interface ApartmentBinding {
  contractId: string
  roomName: string | null
  /** 1 in force, 2 ended. */
  status?: number | null
}

export interface BindingWithContract {
  id: string
  contractNo: string | null
  roomName: string | null
  beginDate: string | null
  endDate: string | null
  name: string | null
  phone: string | null
  idCard: string | null
  /** The state of the lease: 1 in force, 2 ended. */
  status: number | null
  bindTime: string | null
}

export const checkApartmentBind = get<object, ApartmentBinding[] | null>('/apartmentBind/checkBind')
export const bind = post<LeaseIdentity>('/apartmentBind/bind')
export const findPageWithContract = post<
  PageQuery & { status: number; isMyself: number },
  PageResult<BindingWithContract>
>('/apartmentBind/findPageWithContract')
export const deleteById = get<{ modelId: string }>('/apartmentBind/deleteById')
