import { toast } from '@/platform'

/**
 * For the option `accept` of two fields that hold the first and the last day of a span. Returns false, and tells the
 * user, if the first day is after the last. An empty day is always accepted.
 */
export function acceptsDays(first: string, last: string) {
  const isInOrder = !first || !last || first <= last
  if (!isInOrder) toast('开始日期不能大于结束日期')
  return isInOrder
}
