import { post } from '@/util/request'
import type { MomentRecordRef } from './momentLike'

/** Counts a view. `recordType`: 1 a moment, 2 a topic. */
export const saveRead = post<MomentRecordRef>('/momentRead/save', { isBackground: true })
