/** What a page may send with `refreshData`: a new status, a new number of comments, or how a form has ended. */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /**
   * Messages that pages of many features send back to the page that opened them, because something that it shows has
   * changed.
   */
  interface PageMessages {
    /** How the payment had ended when the user left the page that takes money. */
    acceptDataFromSettlement: { flag: 'pay-success' | 'pay-error' }
    refreshData: Refresh
    refreshList: undefined | Record<string, never>
    acceptDataFromOpenedPage: undefined | Record<string, unknown>
  }
}
