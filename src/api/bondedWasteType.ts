import { get } from '@/util/request'

export const typeList = get<object>('/bonded/bondedWasteType/findList')
