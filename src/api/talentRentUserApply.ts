/*
 * Looks up a tenancy and handles declarations of residence. What `findUserRent` returns has the
 * fields that a declaration needs for person and place; a new declaration adds a phone number and
 * a picture.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, RoomPlace } from './types'

export interface Residence extends RoomPlace {
  areaId: string
  areaName: string
  userName: string
  cardNumber: string
}

interface DeclarationDraft extends Residence {
  userPhone: string
  picture: ImageRef
  fileLength: number
}

/**
 * A new declaration must have a `picture`, but a stored one may come back with null, so the field
 * is declared again.
 */
export interface ResidenceDeclaration extends Omit<DeclarationDraft, 'picture'> {
  id: string
  picture: ImageRef | null
  applyTime: string | null
}

/** Finds a tenancy by the number of the tenant's identity document. */
export const findUserRent = get<{ cardNumber: string }, Residence | null>('/talentRentUserApply/findUserRent')
export const save = post<DeclarationDraft>('/talentRentUserApply/save')
export const findPageList = post<PageQuery, PageResult<ResidenceDeclaration>>('/talentRentUserApply/findPageList')
export const findById = get<{ modelId: string }, ResidenceDeclaration | null>('/talentRentUserApply/findById')
