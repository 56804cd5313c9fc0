import { get, post, type PageQuery } from '@/util/request'

export const list = post<PageQuery & { verifyStatus: number; time: number }>('/activity/list')
export const getInfo = get<{ id: string; userName: string }>('/activity/getInfo')
export const findById = get<{ id: string; userName: string }>('/activity/findById')
export const updateClick = get<{ modelId: string; status: number; userName: string }>('/activity/updateClick')
