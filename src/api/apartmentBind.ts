import { get, post, type PageQuery } from '@/util/request'

export interface LeaseIdentity {
  name: string
  phone: string
  idCard: string
  roomNames: string
}

/** A lease bound to the user's account. */
export interface ApartmentBinding {
  contractId: string
  roomName: string
}

export const checkApartmentBind = get<object, ApartmentBinding[]>('/apartmentBind/checkBind')
export const bind = post<LeaseIdentity>('/apartmentBind/bind')
export const findPageWithContract = post<PageQuery & { status: number; isMyself: number }>(
  '/apartmentBind/findPageWithContract',
)
export const deleteById = get<{ modelId: string }>('/apartmentBind/deleteById')
