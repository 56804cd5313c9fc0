/**
 * What a page tells its opener with `refreshData`: a record's new status, a new number of comments, or that the user
 * has signed up for an activity or written a review. Without any of these, just that something has changed.
 */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /** Answers that pages of many features send to their opener, mostly to make the opener load its records again. */
  interface PageMessages {
    /** How the payment had ended when the user left the page that takes money. */
    acceptDataFromSettlement: { flag: 'pay-success' | 'pay-error' }
    refreshData: Refresh
    refreshList: undefined | Record<string, never>
    acceptDataFromOpenedPage: undefined | Record<string, unknown>
  }
}
