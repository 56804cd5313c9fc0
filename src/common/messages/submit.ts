import type { PageAddress } from '@/platform'

/** Text and button of the page that says whether a complaint or a consultation was sent. */
export interface SubmitResult {
  /** Whether the success page shows the button 查看记录, which opens `recordPath`. */
  status?: boolean
  prompt?: string
  /** The page that lists what the user has sent. */
  recordPath?: PageAddress
}

declare module '@/platform/messages' {
  interface PageMessages {
    channel_submit: SubmitResult
  }
}
