import type { IssuedInvitation } from '@/api/visitor'
import { readTime } from '@/common/dates'

/** An invitation holds until its end; one without a readable end is over. */
export const isValid = ({ endTime }: Pick<IssuedInvitation, 'endTime'>) => {
  const end = readTime(endTime)
  return !!end && end > new Date()
}
