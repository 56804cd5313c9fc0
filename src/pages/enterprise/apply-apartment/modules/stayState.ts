import type { CottagesApply } from '@/api/cottagesApply'
import { codeTable } from '@/common/codeTable'
import { asApplicant, asApprover } from '../../modules/application/listMode'

export const stayState = codeTable({ 1: ['审批中', 'amber'], 2: ['已通过', 'green'], 3: ['已拒绝', 'red'] })

/**
 * The label for what the user has to do next: approvers review an application, applicants rate their stay. Undefined if
 * there is nothing to do.
 */
export function taskFor({ verifyStatus, isAppraise }: CottagesApply, pageType: number) {
  if (pageType === asApprover && Number(verifyStatus) === 1) return '去审核'
  if (pageType === asApplicant && Number(verifyStatus) === 2 && Number(isAppraise) === 0) return '去评价'
  return undefined
}
