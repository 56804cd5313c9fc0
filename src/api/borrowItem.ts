import { get } from '@/util/request'

export const optionList = get('/borrowItem/optionList')
