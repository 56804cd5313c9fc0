import { get, type PageQuery } from '@/util/request'

export const list = get<PageQuery>('/shopCategory/list')
