import { post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

interface Evaluation {
  content: string
  /** 1 good, 2 middle, 3 bad. */
  type: number
  orderItemId: string
  goodsStar: number
  serviceStar: number
  deliveryStar: number
  /**
   * The uploaded pictures: JSON text of a list, as `<vardo-upload stored-as="media">` writes it. Empty if there are
   * none.
   */
  medias: string
}

export interface MallEvaluation {
  id: string
  createTime: string | null
  memberPhone: string | null
  headPortrait: string | null
  goodsName: string | null
  goodsStar: number | null
  content: string | null
  /** The options of the goods that were bought, such as "红 XL". */
  attr: string | null
  mediaList: MediaList
  replyContent: string | null
  replyMediaList: MediaList
}

export const findList = post<PageQuery & { goodsId: string; type?: number | string }, PageResult<MallEvaluation>>(
  '/shopMemberEvaluation/findList',
)
export const save = post<Evaluation>('/shopMemberEvaluation/save')
