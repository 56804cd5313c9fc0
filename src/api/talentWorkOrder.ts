import { post, type PageQuery } from '@/util/request'

export const findPageListByApp = post<PageQuery & { phone: string }>('/talentWorkOrder/common/findPageListByApp')
