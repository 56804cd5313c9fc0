import { get, post, type ListResult, type PageQuery } from '@/util/request'

export interface SignUp {
  activityId: string
  activityName: string
  userName: string
  phone: string
  userCode: string
  peopleNum: number
  enterpriseId?: string
  enterpriseName?: string
}

/** One person's sign-up to an event of the park. */
export interface ParticipateRecord {
  id: string
  activityId: string
  activityName: string | null
  userName: string | null
  phone: string | null
  userCode: string | null
  peopleNum: number | null
  enterpriseId: string | null
  enterpriseName: string | null
  /** 0 until the person has checked in at the event. */
  isSign: number | null
  /** The text of the QR code that a manager scans at the event. */
  signQrcode: string | null
  createTime: string | null
}

export const list = post<PageQuery, ListResult<ParticipateRecord>>('/participate/list')
export const save = post<SignUp>('/participate/save')
export const findById = get<{ id: string; userName?: string }, ParticipateRecord | null>('/participate/findById')
