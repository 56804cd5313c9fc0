import { post } from '@/util/request'

export interface EpidemicDeclaration {
  enterpriseId: string
  passAddress: string
  userName: string
  phone: string
  region: string
  idCard: string
  workUnit: string
  visitorAddress: string
  visitorTime: string
  note: string
  /** 1 staff, 2 visitor. */
  visitorType: number
}

export const addEdit = post<EpidemicDeclaration>('/epidemic/addEdit')
