import { post } from '@/util/request'

interface ServiceText {
  /** HTML. */
  content: string | null
  /** Of the manager who takes consultations. */
  phone: string | null
}

export const getInfoApp = post<{ dicId?: string }, ServiceText | null>('/areaMessaging/getInfoApp')
