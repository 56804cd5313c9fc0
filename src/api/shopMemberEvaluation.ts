import { post, type PageQuery } from '@/util/request'

export interface Evaluation {
  content: string
  /** 1 good, 2 middle, 3 bad. */
  type: number
  orderItemId: string
  goodsStar: number
  serviceStar: number
  deliveryStar: number
  medias: unknown
}

export const findList = post<PageQuery & { goodsId: string; type?: number }>('/shopMemberEvaluation/findList')
export const save = post<Evaluation>('/shopMemberEvaluation/save')
