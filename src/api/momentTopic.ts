import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface MomentTopic {
  id: string
  topicName: string
  topicImg: string
}

export const findTopicList = post<PageQuery & { tag: 'today' | 'hot'; keyword?: string }, PageResult<MomentTopic>>(
  '/momentTopic/findPageList',
)
export const findTopicInfo = get<{ modelId: string }>('/momentTopic/findById')
