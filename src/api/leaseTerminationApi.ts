/*
 * Sends a tenant's notice to give up a room and reads the stored requests back, as pages or singly
 * by id.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface LeaseTermination {
  roomName: string
  /** When the tenant leaves: "0" at the end of the lease, "1" earlier. */
  type: string
  typeName: string
  rescindTime: string
  note: string
}

/**
 * What the backend returns for a stored `LeaseTermination`; `id`, `status` and `reply` are not
 * part of the form that is sent.
 */
export interface LeaseTerminationRequest {
  id: string
  roomName: string | null
  /**
   * Sent as text but may come back as a number, so a strict comparison with "0" can miss it.
   */
  type: string | number | null
  typeName: string | null
  rescindTime: string | null
  note: string | null
  /** 0 waiting, 1 handled, 2 cancelled. */
  status: number | null
  createTime: string | null
  reply: string | null
}

export const findPageList = post<PageQuery & { isMyself: number }, PageResult<LeaseTerminationRequest>>(
  '/leaseTermination/findPageList',
)
export const save = post<LeaseTermination>('/leaseTermination/save')
export const findById = get<{ modelId: string }, LeaseTerminationRequest | null>('/leaseTermination/findById')
