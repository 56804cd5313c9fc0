/** What a page may add to `refreshData`: the status that it has set, or how a form has ended. */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /** Answers that many features give: a page above has changed what its opener shows. */
  interface PageMessages {
    /** How a page that takes money was left. */
    acceptDataFromSettlement: { flag: 'pay-success' | 'pay-error' }
    refreshData: Refresh
    refreshList: undefined | Record<string, never>
    acceptDataFromOpenedPage: undefined | Record<string, unknown>
  }
}
