import { toast } from '@/platform'

/**
 * Returns whether the first day is not after the last, and tells the user if it is. For the option `accept` of the two
 * fields. An empty day fits any other.
 */
export function acceptsDays(first: string, last: string) {
  const isInOrder = !first || !last || first <= last
  if (!isInOrder) toast('开始日期不能大于结束日期')
  return isInOrder
}
