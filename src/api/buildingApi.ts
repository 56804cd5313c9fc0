import { get } from '@/util/request'

export const optionList = get<{ areaId: string }, { id: string; buildingName: string }[]>('/building/optionList')
