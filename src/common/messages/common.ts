/**
 * What a page tells its opener with `refreshData`. A number is a record's new status, or the new number of comments on
 * a post. `signSuccess`: the user has signed up for an activity. `msg`: the user has written a review. Without a value,
 * only that something has changed.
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
