import { toast } from '@/platform'

/**
 * For the `accept` of two fields, a first and a last day: false, with a notice, if the first is after the last. A day
 * that is not set yet fits any other.
 */
export function acceptsDays(first: string, last: string) {
  const isInOrder = !first || !last || first <= last
  if (!isInOrder) toast('开始日期不能大于结束日期')
  return isInOrder
}
