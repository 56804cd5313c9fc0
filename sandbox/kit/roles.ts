import type { AreaInfo } from '@/api/types'
import { parkRoles, people, type ParkRole } from '../people'
import { refuse } from './answers'
import { certifiedIn, type Membership, type Person } from './session'
import type { Row } from './store'

const enterpriseRoles = {
  member: { title: '已认证的企业员工', holds: () => true },
  manager: { title: '企业管理员', holds: (place: Membership) => place.isManager === 1 },
  approver: { title: '企业审批人', holds: (place: Membership) => place.isAuthority === 1 },
}

export type Role = ParkRole | keyof typeof enterpriseRoles

/** Who calls, and from which area: all that a check of roles needs. */
export interface Caller {
  me: Person
  area: AreaInfo
}

const isParkRole = (role: Role): role is ParkRole => role in parkRoles

/**
 * True if the caller has the role. For a role in an enterprise, such as `manager`, `enterpriseId` says in which one.
 * Without it, the role in any enterprise of the area counts.
 */
export function hasRole({ me, area }: Caller, role: Role, enterpriseId?: string): boolean {
  if (isParkRole(role)) return Object.values(people).some(({ id, roles }) => id === me.id && roles?.includes(role))
  return certifiedIn(me, area)
    .filter(place => enterpriseId === undefined || place.enterpriseId === enterpriseId)
    .some(enterpriseRoles[role].holds)
}

export function requireRole(caller: Caller, role: Role, enterpriseId?: string) {
  const title = isParkRole(role) ? parkRoles[role] : enterpriseRoles[role].title
  if (!hasRole(caller, role, enterpriseId)) refuse(`暂无权限，仅限${title}操作`)
}

/** Returns the record if it belongs to the person. Otherwise, or if there is no record, refuses with the given text. */
export const requireOwn = <R extends { userId: string | null }>(me: Row, row: R | undefined, refusal: string) =>
  row?.userId === me.id ? row : refuse(refusal)
