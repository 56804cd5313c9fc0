import type { IssuedInvitation } from '@/api/visitor'
import { readTime } from '@/common/dates'

/** An invitation is valid until its end. One without a readable end counts as over. */
export const isValid = ({ endTime }: Pick<IssuedInvitation, 'endTime'>) => {
  const end = readTime(endTime)
  return !!end && end > new Date()
}
