/*
 * Posts which user has read which record, as a background request.
 */
import { post } from '@/util/request'

export const saveRead = post<{ recordId: string; moduleType: number; userId: string; userName: string; phone: string }>(
  '/portalRead/save',
  { isBackground: true },
)
