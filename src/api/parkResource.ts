import { get } from '@/util/request'

export const parkResourceList = get<{ itemId: string }>('/parkResource/findOptionList')
export const findByIdAndDate = get<{ id: string; date: string }>('/parkResource/findByIdAndDate')
