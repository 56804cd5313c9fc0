/*
 * Sends a user's application for cancellation; the type prescribes no fields for the body.
 */
import { post } from '@/util/request'

export const applyCancellation = post<object>('/smartUserCancellation/applyCancellation')
