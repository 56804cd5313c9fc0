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
  /** Who makes the declaration: 1 a user whom an enterprise of the area has certified, 2 any other user. */
  visitorType: number
}

export const addEdit = post<EpidemicDeclaration>('/epidemic/addEdit')
