import { get, post } from '@/util/request'

export const save = post<{ itemId: string; info: object[] }>('/itemUserInfo/add')
export const findById = get<object>('/itemUserInfo/getInfo')
