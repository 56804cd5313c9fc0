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
  /** Who makes the declaration: 1 a member of staff, 2 a visitor. */
  visitorType: number
}

export const addEdit = post<EpidemicDeclaration>('/epidemic/addEdit')
