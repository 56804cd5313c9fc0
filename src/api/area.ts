import { get } from '@/util/request'
import type { AreaInfo } from './types'

/** The areas open to the user. */
export const getAreaOption = get<{ username: string }, AreaInfo[]>('/area/getAreaOption')
