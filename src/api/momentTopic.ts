/*
 * Lists the topics of moments in pages and reads single ones by id.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface MomentTopic {
  id: string
  /** The name without the leading "#". */
  topicName: string
  topicSummary: string | null
  topicImg: string | null
  readCount: number | null
  joinCount: number | null
}

/**
 * Only `keyword` is optional: a search by keyword must still name a `tag`.
 */
export const findTopicList = post<PageQuery & { tag: 'today' | 'hot'; keyword?: string }, PageResult<MomentTopic>>(
  '/momentTopic/findPageList',
)
export const findTopicInfo = get<{ modelId: string }, MomentTopic | null>('/momentTopic/findById')
