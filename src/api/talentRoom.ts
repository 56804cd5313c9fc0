import { get } from '@/util/request'

export const talentRoom = get<{ floorId: string }>('/talentRoom/optionList')
