import { get } from '@/util/request'

export interface DictionaryItem {
  code: string | number
  name: string
  /** 0 if the entry is in use. */
  status: number
}

export const getListByParentCode = get<{ parentCode: number }, DictionaryItem[]>('/dictionary/getListByParentCode')
