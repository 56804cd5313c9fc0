import { post } from '@/util/request'

export const projectList = post<{ enterpriseId: string; isOpen: number }>('/enterpriseClockInProject/list')
