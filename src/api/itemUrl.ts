import { get, post } from '@/util/request'
import type { ImageRef } from './types'

/** The files that belong to an application for a place in an incubator. A field without files is "[]". */
export interface ItemUrl {
  itemId: string
  license: ImageRef
  qualification: ImageRef
  resume: ImageRef
  idCard: ImageRef
  diploma: ImageRef
}

export const save = post<ItemUrl>('/itemUrl/addItemUrl')
export const findById = get<object>('/itemUrl/getInfo')
