import { get, post } from '@/util/request'

export interface ApplicationAnnexes {
  itemId: string
  license: unknown
  qualification: unknown
  resume: unknown
  idCard: unknown
  diploma: unknown
}

export const save = post<ApplicationAnnexes>('/itemUrl/addItemUrl')
export const findById = get<object>('/itemUrl/getInfo')
