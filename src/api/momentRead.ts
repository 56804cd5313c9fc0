import { post } from '@/util/request'
import type { MomentRecordRef } from './momentLike'

/** `recordType` 1 moment, 2 topic. */
export const saveRead = post<MomentRecordRef>('/momentRead/save', { isBackground: true })
