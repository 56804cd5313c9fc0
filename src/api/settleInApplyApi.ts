import { get, post, type PageQuery } from '@/util/request'

/** Answers the id of the application. */
export const save = post<{ enterpriseId: string; enterpriseName: string }, string>('/settleInApply/save')
export const findPageList = post<PageQuery & { isFinish: number }>('/settleInApply/findPageList')
export const getAllInfo = get<
  {
    enterpriseId: string
  },
  { itemInfo: unknown; itemUserInfo: unknown; itemShareInfo: unknown }
>('/settleInApply/getAllInfo')
