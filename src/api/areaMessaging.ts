import { post } from '@/util/request'

export const getInfoApp = post<{ dicId: string }, { content: string; phone: string }>('/areaMessaging/getInfoApp')
