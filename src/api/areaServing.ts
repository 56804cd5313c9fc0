import { post, type PageQuery, type PageResult } from '@/util/request'

interface ServiceApplication {
  /**
   * What the user asks for. A form with several fields for this, such as 学历 and 毕业院校, joins them into this one text.
   */
  note: string
  enterpriseName: string
  regionType: number
  serviceType?: string
  serviceName?: string
  managerPhone?: string
  phone: string
  areaId: string
  type: number
  userName: string
}

export interface Consultation {
  id: string
  serviceType: string | number | null
  /** The state of the consultation: 0 filed by the user, 1 the park is working on it, 2 handled. */
  isSolve: number
  enterpriseName: string | null
  createTime: string
  note: string | null
  rate: number | null
  comment: string | null
  reply: string | null
}

export const save = post<ServiceApplication>('/areaServing/save')
export const page = post<PageQuery & { type: number }, PageResult<Consultation>>('/areaServing/page')
export const updateRate = post<{ id: string; rate: number; comment: string }>('/areaServing/updateRate')
