/*
 * Labels a consultation as answered only if `replyStatus` is 1 or "1"; other values, null
 * included, count as unanswered.
 */
import type { AroundConsultation } from '@/api/consultApi'
import type { CodeLabel } from '@/common/codeTable'

export const replyState = ({ replyStatus }: AroundConsultation): CodeLabel =>
  Number(replyStatus) === 1 ? { label: '已回复', tone: 'green' } : { label: '未回复', tone: 'amber' }
