/**
 * What a page tells its opener with `refreshData`. A number is a record's new status, or the new number of comments on
 * a post. `signSuccess`: the user has signed up for an activity. `msg`: the user has written a review. No value: only
 * that something has changed.
 */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /** Answers that pages of many features send to their opener. */
  interface PageMessages {
    /**
     * Whether the order was paid; sent when the settlement page closes itself. `pay-error`: not paid, perhaps because
     * the user will pay later.
     */
    acceptDataFromSettlement: { flag: 'pay-success' | 'pay-error' }
    refreshData: Refresh
    acceptDataFromOpenedPage: { data: string }
  }
}
