/*
 * Loads the tree of work order types, nested through `children`.
 */
import { get } from '@/util/request'

export interface WorkOrderType {
  id: string
  name: string | null
  children: WorkOrderType[] | null
}

export const list = get<void, WorkOrderType[] | null>('/workOrderType/list')
