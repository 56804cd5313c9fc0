/** What a page may add to `refreshData`: the status that it has set, or how a form has ended. */
export type Refresh = undefined | number | { signSuccess?: boolean; msg?: string }

declare module '@/platform/messages' {
  /** Answers that many features give: a page above has changed what its opener shows. */
  interface PageMessages {
    refreshData: Refresh
    refreshList: undefined | Record<string, never>
    acceptDataFromOpenedPage: undefined | Record<string, unknown>
  }
}
