/*
 * Submits applications for a shipping discount and reads them back, in pages or one by `id`. A
 * draft must have every field but `note`, while most fields of a stored application can be null,
 * so a stored one needs its gaps filled before it can serve as a draft.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface ShippingDiscountDraft {
  enterpriseName: string
  creditCode: string
  applicantName: string
  applicantPhone: string
  duty: string
  /** The number of the applicant's mainland travel permit (港澳居民来往内地通行证). */
  cardNumber: string
  note?: string
  imageUrl: ImageRef
  fileLength: number
}

export interface ShippingDiscountApplication {
  id: string
  enterpriseName: string | null
  creditCode: string | null
  applicantName: string | null
  applicantPhone: string | null
  duty: string | null
  cardNumber: string | null
  note: string | null
  imageUrl: ImageRef | null
  /** 1 待审核, 2 已通过, 3 已拒绝. */
  auditStatus: number | null
  auditAdvice: string | null
  createTime: string | null
}

export const addApply = post<ShippingDiscountDraft>('/shippingDiscount/save')
/**
 * Despite its name, it declares no id parameter of its own, just the `PageQuery`.
 */
export const findPageListById = post<PageQuery, PageResult<ShippingDiscountApplication>>(
  '/shippingDiscount/findPageListById',
)
export const findById = get<{ id: string }, ShippingDiscountApplication | null>('/shippingDiscount/findById')
export const list = post<object>('/shippingDiscount/findPageList')
