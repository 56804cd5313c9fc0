/*
 * Fetches the rooms of one floor; the list can be null.
 */
import { get } from '@/util/request'

export const optionList = get<{ floorId: string }, { id: string; roomName: string }[] | null>('/rooms/optionList')
