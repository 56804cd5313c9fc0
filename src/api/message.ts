import { get, post, type PageQuery } from '@/util/request'

export const list = post<PageQuery & { look: number }>('/message/list')
export const updateLook = get<{ messageId: string }>('/message/updateLook')
export const getInfo = get<{ messageId: string }>('/message/getInfo')
export const messageNums = get<object, number>('/message/messageNums')
