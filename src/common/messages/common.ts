/** What a page may send with `refreshData`: a new status, a new number of comments, or how a form has ended. */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /** Answers by which pages of many features tell their opener that what it shows has changed. */
  interface PageMessages {
    /** How the payment had ended when the user left the page that takes money. */
    acceptDataFromSettlement: { flag: 'pay-success' | 'pay-error' }
    refreshData: Refresh
    refreshList: undefined | Record<string, never>
    acceptDataFromOpenedPage: undefined | Record<string, unknown>
  }
}
