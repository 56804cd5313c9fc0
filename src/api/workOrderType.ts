import { get } from '@/util/request'

export interface WorkOrderType {
  id: string
  name: string
  children: WorkOrderType[]
}

export const list = get<void, WorkOrderType[]>('/workOrderType/list')
