/*
 * Sends an enterprise's certification request and lists the stored ones page by page. A listed row
 * is typed as the request plus `auditStatus` and `createTime`, so a field added to
 * `CertificateRequest` becomes part of both.
 */
import { post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, Stored } from './types'

interface CertificateRequest {
  enterpriseId: string
  enterpriseName: string
  /** The name of the applicant. */
  auditName: string
  phone: string
  note: string
  url: ImageRef
  fileLength: number
  tenantId: string
  tenantName: string
  areaId: string
  areaName: string
}

/** `auditStatus` 1: reviewed, 2: waiting for review. */
export type ResourceCertification = Stored<CertificateRequest & { auditStatus: number; createTime: string }>

export const addEditResourceCertification = post<CertificateRequest>('/resourceCertification/addEdit')
export const resourceCertificationPage = post<PageQuery & { enterpriseId: string }, PageResult<ResourceCertification>>(
  '/resourceCertification/pageList',
)
