import type { Verdict } from '@/components/decision-bar/useDecision'

export interface ReviewFilter {
  /** True on the first tab, and for a page with only one list. */
  isWaiting: boolean
  /** As last typed; it holds on both tabs. */
  keyword: string
}

export interface BatchVerdict extends Verdict {
  /** In the order in which they were ticked. */
  ids: string[]
}
