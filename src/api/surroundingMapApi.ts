import { post, type PageQuery, type PageResult } from '@/util/request'

export const page = post<PageQuery, PageResult<unknown>>('/surroundingMap/page')
