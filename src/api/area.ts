import { get } from '@/util/request'
import type { AreaInfo } from './types'

/** The areas that the user can switch to. */
export const getAreaOption = get<{ username: string }, AreaInfo[]>('/area/getAreaOption')
