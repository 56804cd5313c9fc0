import type { Verdict } from '@/components/decision-bar/useDecision'

export interface ReviewFilter {
  /** The first tab, or the only list. */
  isWaiting: boolean
  /** As last typed; it holds on both tabs. */
  keyword: string
}

export interface BatchVerdict extends Verdict {
  /** In the order in which they were ticked. */
  ids: string[]
}
