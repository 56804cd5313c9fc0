import { post, type PageQuery } from '@/util/request'

export const page = post<PageQuery & { dicId: string; current?: string; size?: string }>('/areaServingManage/page')
