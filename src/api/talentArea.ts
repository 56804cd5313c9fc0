import { get } from '@/util/request'

export const areaOptionList = get('/talentArea/optionList')
