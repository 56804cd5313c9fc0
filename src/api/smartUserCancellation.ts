import { post } from '@/util/request'

/** The answer comes back whatever its code. */
export const applyCancellation = post<object>('/smartUserCancellation/applyCancellation', {
  custom: { catch: false, toast: true },
})
