import { post, type PageQuery } from '@/util/request'

export interface ServiceApplication {
  note: string
  enterpriseName: string
  regionType: number
  serviceType: string
  serviceName: string
  managerPhone: string
  phone: string
  areaId: string
  type: number
  userName: string
}

export const save = post<ServiceApplication>('/areaServing/save')
export const page = post<PageQuery & { type: number }>('/areaServing/page')
export const updateRate = post<{ id: string; rate: number; comment: string }>('/areaServing/updateRate')
