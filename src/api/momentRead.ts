import { post } from '@/util/request'

/** `recordType` 1 moment, 2 topic. */
export const saveRead = post<{
  recordId: string
  recordType: number
  userId: string
  userName: string
  userImg: string
  phone: string
}>('/momentRead/save')
