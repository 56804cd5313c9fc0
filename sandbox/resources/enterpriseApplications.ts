import { hasRole, recordsEntry, refuse, type Call } from '../kit'

/**
 * For applications that staff make in their enterprise, such as for a car or an apartment: who may see or change them,
 * and the menu entries of the page 我的申请 that list them.
 */

type Caller = Pick<Call, 'me' | 'area' | 'member'>

/**
 * The `userId` by which to filter the applications of an enterprise. Callers see only their own. An approver sees all:
 * the empty text filters nothing.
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
