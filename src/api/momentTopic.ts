import { get, post, type PageQuery } from '@/util/request'

export const findTopicList = post<PageQuery & { tag: 'today' | 'hot'; keyword?: string }>('/momentTopic/findPageList')
export const findTopicInfo = get<{ modelId: string }>('/momentTopic/findById')
