/*
 * Asks the backend for queue information, which is text or null.
 */
import { get } from '@/util/request'

export const findQueueInfo = get<void, string | null>('/apartmentQueue/findQueueInfo')
