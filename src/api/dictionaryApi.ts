import { get } from '@/util/request'

export interface DictionaryItem {
  code: string | number
  name: string
  /** 0 if the item is in use, 1 if it is no longer used. */
  status: number
}

export const getListByParentCode = get<{ parentCode: number }, DictionaryItem[]>('/dictionary/getListByParentCode')
