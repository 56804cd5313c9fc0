/*
 * Fetches the rooms of one floor, given an id such as `talentFloor` returns.
 */
import { get } from '@/util/request'

export const talentRoom = get<{ floorId: string }, { id: string; roomName: string }[] | null>('/talentRoom/optionList')
