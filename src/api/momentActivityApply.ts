/*
 * Sends a user's sign-up for an activity, and lists, reads or deletes stored sign-ups.
 */
import { get, post, withoutToast, type PageQuery } from '@/util/request'
import type { Yuan } from './types'

/**
 * `saveOrder` in `momentActivityOrder` sends this same form, so a change to a field here alters
 * both requests.
 */
export interface ActivityApplyForm {
  applyName: string
  applyPhone: string
  activityId: string
  activityName: string
  applyMoney: Yuan
  userName: string
  userImg: string
  userPhone: string
}

export const apply = post<ActivityApplyForm>('/momentActivityApply/save', withoutToast)
export const findActivityApplyList = post<PageQuery>('/momentActivityApply/findPageList')
export const findActivityApplyInfo = get<{ modelId: string }>('/momentActivityApply/findById')
export const deleteApply = get<{ modelId: string }>('/momentActivityApply/deleteById')
