/*
 * Creates, lists and loads visitor invitations. `save` takes the form and answers with an
 * invitation that repeats its fields and adds an id, the QR code content and details of the visit.
 * The list and `findById` return the same shape.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface InvitationForm {
  areaId: string
  enterpriseId: string
  enterpriseName: string
  /** The name of the inviter. */
  realName: string
  /** The name of the visitor. */
  userName: string
  phone: string
  userEnterpriseName: string
  mayVisitTime: string
  visitorNumber: number
  visitReason: number
  carNumber: string
  note: string
}

/**
 * The form sends these fields as strings, but they may come back as null. `VisitorInvitation`
 * first omits them and then adds them as nullable, because an interface cannot widen the type of a
 * property that it inherits.
 */
type Optional = 'userEnterpriseName' | 'carNumber' | 'note'

export interface VisitorInvitation extends Omit<InvitationForm, Optional>, Record<Optional, string | null> {
  id: string
  qrcodeContent: string | null
  /** 0: the invitation is valid. Any other value, null too, means invalid. */
  isInvalid: number | string | null
  realVisitTime: string | null
  invitationUserName: string | null
  invitationUserPhone: string | null
}

export const findPageList = post<PageQuery & { areaId: string }, PageResult<VisitorInvitation>>(
  '/smartVisitorInvitation/findPageList',
)
export const findById = get<{ modelId: string }, VisitorInvitation>('/smartVisitorInvitation/findById')
export const save = post<InvitationForm, VisitorInvitation>('/smartVisitorInvitation/save')
export const getDoorQrCode = get<object>('/smartVisitorInvitation/getDoorQrCode')
