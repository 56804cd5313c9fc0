/*
 * Fetches the floors of one building as ids with names.
 */
import { get } from '@/util/request'

export const talentFloor = get<{ buildingId: string }, { id: string; floorName: string }[] | null>(
  '/talentFloor/optionList',
)
