/*
 * Asks the backend for the `isOpen` number of one `appType`.
 */
import { get } from '@/util/request'

export const memorialDay = get<{ appType: number }, { isOpen: number }>('/memorialDay/common/findByType')
