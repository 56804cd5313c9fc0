import type { Verdict } from '@/components/decision-bar/useDecision'

export interface ReviewFilter {
  /**
   * True to list the records that wait for a review, false for the reviewed ones. Always true on a page without tabs.
   */
  isWaiting: boolean
  /** The text in the search box of the tab 已审核. Always empty for waiting records: their tab has no such box. */
  keyword: string
}

export interface BatchVerdict extends Verdict {
  /** The ids of the ticked records, in the order in which they were ticked. */
  ids: string[]
}
