import type { PageAddress } from '@/platform'

/** Text and button of the page that says whether a form was saved or refused. */
export interface SubmitResult {
  /** True: the page has a button that opens `recordPath`. */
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
