import { get } from '@/util/request'

export const findOptionList = get<{ parkId: string }>('/parkItem/findOptionList')
