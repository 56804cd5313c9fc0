import { get } from '@/util/request'

export const findQueueInfo = get('/apartmentQueue/findQueueInfo')
