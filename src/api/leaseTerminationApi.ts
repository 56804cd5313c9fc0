import { get, post, type PageQuery } from '@/util/request'

export interface LeaseTermination {
  roomName: string
  type: number | string
  typeName: string
  rescindTime: string
  note: string
}

export const findPageList = post<PageQuery & { isMyself: number }>('/leaseTermination/findPageList')
export const save = post<LeaseTermination>('/leaseTermination/save')
export const findById = get<{ modelId: string }>('/leaseTermination/findById')
