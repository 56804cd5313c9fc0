import { get } from '@/util/request'

export const optionList = get<{ buildingId: string }, { id: string; floorName: string }[] | null>('/floor/optionList')
