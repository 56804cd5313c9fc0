/*
 * Lists a user's messages, reads single ones, fetches a number for them and updates the read mark
 * of a message by its id.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface UserMessage {
  id: string
  title: string | null
  content: string
  createTime: string
  /** 1 if the user has read the message, 0 if not. */
  look: number
}

/**
 * `look` is required here, so each request must state a read state.
 */
export const list = post<PageQuery & { look: number }, PageResult<UserMessage>>('/message/list')
export const updateLook = get<{ messageId: string }>('/message/updateLook')
export const getInfo = get<{ messageId: string }, UserMessage | null>('/message/getInfo')
export const messageNums = get<object, number>('/message/messageNums', { isBackground: true })
