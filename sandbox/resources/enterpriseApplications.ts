import { hasRole, recordsEntry, refuse, type Call } from '../kit'

/**
 * Checks who may see or change an application that staff make for their enterprise, say for a car or an apartment. Also
 * adds the links to such applications to the page 我的申请.
 */

type Caller = Pick<Call, 'me' | 'area' | 'member'>

/**
 * The `userId` by which to list the applications of an enterprise: the caller's own or, for an approver, an empty text,
 * which lists everybody's applications.
 */
export const visibleApplicant = (call: Caller, enterpriseId: string | undefined) =>
  call.member(enterpriseId).isAuthority === 1 ? '' : call.me.id

export function requireApplicantOrApprover(call: Caller, userId: string | null, enterpriseId: string | null) {
  if (userId !== call.me.id && !hasRole(call, 'approver', enterpriseId ?? '')) refuse('只能操作自己的申请')
}

const member = { for: 'member' } as const
const manager = { for: 'manager' } as const
recordsEntry('用车记录', 'official-car', '/pages/enterprise/apply-car/records', member)
recordsEntry('公寓申请', 'hotel', '/pages/enterprise/apply-apartment/records?pageType=0', member)
recordsEntry('空调加时', 'air-conditioning', '/pages/enterprise/apply-air-overtime/records?pageType=0', manager)
recordsEntry('场地证明', 'room-certificate', '/pages/enterprise/room-certificate/records', manager)
recordsEntry('装修申请', 'decoration', '/pages/enterprise/decoration/records', manager)
