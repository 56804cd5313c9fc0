import { get } from '@/util/request'

export interface DictionaryItem {
  code: string | number
  name: string
  /** 0 if users may still choose this entry, 1 if it is out of use. */
  status: number
}

export const getListByParentCode = get<{ parentCode: number }, DictionaryItem[]>('/dictionary/getListByParentCode')
