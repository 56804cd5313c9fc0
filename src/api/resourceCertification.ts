import { post, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

export const addEditResourceCertification = post<{
  enterpriseId: string
  enterpriseName: string
  auditName: string
  phone: string
  note: string
  url: ImageRef
}>('/resourceCertification/addEdit')
export const resourceCertificationPage = post<PageQuery & { enterpriseId: string }>('/resourceCertification/pageList')
