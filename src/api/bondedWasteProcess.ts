import { get, post } from '@/util/request'

export const findProcessList = get<{ recordId: string }>('/bonded/bondedWasteProcess/findProcessList')
export const process = post<object>('/bonded/bondedWasteProcess/save')
