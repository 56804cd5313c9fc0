import { get, post, type PageQuery } from '@/util/request'

export interface ShopAddress {
  id: string
  name: string
  mobile: string
  /** Province, prefecture and county, joined by "/". */
  address: string | null
  detail: string | null
  /** 1 for the default address, otherwise 0. */
  isDefault: number
}

export const findAppList = get<Partial<PageQuery>, ShopAddress[] | null>('/shopAddress/findAppList')
/** Changes the address with this `id`; without an `id`, adds a new address. */
export const save = post<Omit<ShopAddress, 'id'> & { id?: string }>('/shopAddress/save')
export const deleteById = get<{ modelId: string }>('/shopAddress/deleteById')
export const setDefaultAddress = get<{ modelId: string }>('/shopAddress/setDefaultAddress')
export const findById = get<{ modelId: string }, ShopAddress>('/shopAddress/findById')
