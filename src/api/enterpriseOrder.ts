import { post } from '@/util/request'

export const enterpriseOrderPage = post<object>('/enterpriseOrder/page')
