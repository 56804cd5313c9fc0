import type { PageAddress } from '@/platform'

/** How a saved or refused form ended. */
export interface SubmitResult {
  /** True: the page has a button to the records of what was sent. */
  status?: boolean
  prompt?: string
  /** The page with these records. */
  recordPath?: PageAddress
}

declare module '@/platform/messages' {
  interface PageMessages {
    channel_submit: SubmitResult
  }
}
