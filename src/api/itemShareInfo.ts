import { get, post } from '@/util/request'

export const save = post<{ itemId: string; info: object[] }>('/itemShareInfo/add')
export const findById = get<object>('/itemShareInfo/getInfo')
