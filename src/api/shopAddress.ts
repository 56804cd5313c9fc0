import { get, post, type PageQuery } from '@/util/request'

export interface Address {
  id?: string
  name: string
  mobile: string
  address: string
  detail: string
  isDefault: number
}

export interface ShopAddress extends Address {
  id: string
}

export const findAppList = get<Partial<PageQuery>, ShopAddress[] | null>('/shopAddress/findAppList')
export const save = post<Address>('/shopAddress/save')
export const deleteById = get<{ modelId: string }>('/shopAddress/deleteById')
export const setDefaultAddress = get<{ modelId: string }>('/shopAddress/setDefaultAddress')
export const findById = get<{ modelId: string }>('/shopAddress/findById')
