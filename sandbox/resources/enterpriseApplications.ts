import { enterprises, hasRole, menuEntry, people, refuse, type Call } from '../kit'

/** What the applications that staff file for their enterprise have in common. */

type Caller = Pick<Call, 'me' | 'area' | 'member'>

/** Whose applications somebody may see: an approver those of everybody, which an empty filter matches. */
export const visibleApplicant = (call: Caller, enterpriseId: string | undefined) =>
  call.member(enterpriseId).isAuthority === 1 ? '' : call.me.id

export function requireApplicantOrApprover(call: Caller, userId: string | null, enterpriseId: string | null) {
  if (userId !== call.me.id && !hasRole(call, 'approver', enterpriseId ?? '')) refuse(50003, '只能操作自己的申请')
}

export const applicants = {
  lin: { ...people.lin, enterprise: enterprises.yungu, department: '产品部' },
  chen: { ...people.chen, enterprise: enterprises.yungu, department: '研发部' },
  jiang: { ...people.jiang, enterprise: enterprises.shanlan, department: '设计部' },
}
export type Applicant = keyof typeof applicants

const own = { parent: 'page_user_my-records', for: 'member' } as const
const managed = { ...own, for: 'manager' } as const
menuEntry({ ...own, text: '用车记录', icon: 'official-car', pagePath: '/pages/enterprise/apply-car/records' })
menuEntry({ ...own, text: '公寓申请', icon: 'hotel', pagePath: '/pages/enterprise/apply-apartment/records?pageType=0' })
menuEntry({
  ...managed,
  text: '空调加时',
  icon: 'air-conditioning',
  pagePath: '/pages/enterprise/apply-air-overtime/records?pageType=0',
})
menuEntry({
  ...managed,
  text: '场地证明',
  icon: 'room-certificate',
  pagePath: '/pages/enterprise/room-certificate/records',
})
menuEntry({ ...managed, text: '装修申请', icon: 'decoration', pagePath: '/pages/enterprise/decoration/records' })
