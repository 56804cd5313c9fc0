import { get } from '@/util/request'

export const talentFloor = get<{ buildingId: string }>('/talentFloor/optionList')
