import type { PageAddress } from '@/platform'

/** Text and button of the page that says whether a complaint or a consultation was sent. */
export interface SubmitResult {
  /** True: the success page has a button that opens `recordPath`. */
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
