/*
 * Posts a visit record to the backend as a background request.
 */
import { post } from '@/util/request'
import type { VisitRecord } from './types'

export const save = post<VisitRecord>('/appVisitRecords/save', { isBackground: true })
