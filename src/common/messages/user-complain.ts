import type { ComplaintRecord } from '@/api/feedbackApi'

declare module '@/platform/messages' {
  interface PageMessages {
    channel_user_complain_detail: ComplaintRecord
    /** A page above has changed a record of the list. */
    refreshData: undefined
  }
}
