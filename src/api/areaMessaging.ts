import { post } from '@/util/request'

interface ServiceText {
  /** HTML. */
  content: string | null
  /** The phone number of the manager who answers consultations. */
  phone: string | null
}

export const getInfoApp = post<{ dicId?: string }, ServiceText | null>('/areaMessaging/getInfoApp')
