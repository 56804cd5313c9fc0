/*
 * Runs visits to the bonded zone from request to entry. A visit starts either as a visitor's
 * application, which waits for review, or as a company's invitation, which is approved from the
 * start. Two states move separately: `checkStatus` for the review and `visitStatus` for the visit
 * itself. Expiry is worked out on reading and not stored, so code should ask `visitStatusOf` or
 * `isAhead` instead of reading `visitStatus` directly. What a caller may see or change is set by
 * the rows handed to `oneOf`, either their own applications or those from `visitsFor`.
 */
import * as api from '@/api/bondedCompanyVisitor'
import {
  collection,
  day,
  enterprises,
  filedFor,
  now,
  page,
  people,
  picturePath,
  recordsEntry,
  refuse,
  resource,
  steps,
  type Call,
} from '../kit'
import { bondedCaller, bondedItems, hostsIn } from './bondedCompanyEmployee'

/**
 * The API's `sysId` is not stored; `shown` adds it from `id` on the way out.
 */
interface Visit extends Omit<api.BondedVisitor, 'sysId'> {
  id: string
  /**
   * The person who applied for the visit. Null if a company has invited the visitor, or if a sample visitor has no
   * account.
   */
  userId: string | null
  companyId: string
}

type Guest = { id?: string; name: string; phone: string }
const guest = (name: string, digit: number): Guest => ({ name, phone: `1370013702${digit}` })
const atYungu = { companyId: enterprises.yungu.id, hostName: people.lin.name }
const atShanlan = { companyId: enterprises.shanlan.id, hostName: '王磊' }

/**
 * `states` packs two one-digit codes, the review first and the visit second: '2 3' means
 * `checkStatus` '2' and `visitStatus` '3'.
 */
type Sample = [Guest, host: typeof atYungu, days: number, states: string, reason: string, Partial<Visit>?]

const samples = (): Sample[] => [
  [people.su, atYungu, 1, '1 1', '面试'],
  [guest('许文博', 1), atYungu, 2, '1 1', '其他', { note: '送检两台样机，需要进入仓储区' }],
  [guest('韩雪', 2), atYungu, 3, '1 1', '会议', { imageUrl: null }],
  [people.lin, atShanlan, 2, '1 1', '商务合作'],
  [guest('邵明远', 3), atYungu, 1, '2 1', '商务合作', { type: '2', endTime: `${day(3)} 23:59:59` }],
  [people.lin, atShanlan, 4, '2 1', '会议', { imageUrl: null }],
  [guest('丁浩', 4), atYungu, 2, '3 1', '亲友访问', { checkNote: '当日盘库，不接待访客' }],
  [guest('叶知秋', 5), atYungu, 5, '4 1', '学习', { type: '2' }],
  [people.lin, atShanlan, 1, '5 1', '其他', { note: '取回展会样品' }],
  [people.lin, atShanlan, 3, '3 1', '学习', { checkNote: '当天产线检修，参观通道不开放' }],
  [people.su, atYungu, -3, '2 2', '学习'],
  [guest('曹一鸣', 6), atYungu, -5, '2 3', '商务合作', { type: '2' }],
  [people.lin, atShanlan, -8, '2 2', '商务合作'],
  [guest('孟佳', 7), atYungu, -9, '2 1', '面试'],
  [people.lin, atShanlan, -14, '2 1', '学习'],
]

/**
 * The filing minute falls by 3 per sample, from 58 down to 16 at index 14. More than seventeen
 * samples would give minutes of one digit.
 */
const visits = collection<Visit>('bonded-visit', () =>
  samples().map(([who, host, days, states, reason, rest], index) => ({
    ...host,
    userId: who.id ?? null,
    type: '1',
    guestName: who.name,
    guestTelephone: who.phone,
    visitItemName: bondedItems[index % 2].itemName,
    begTime: `${day(days)} 00:00:00`,
    endTime: `${day(days)} 23:59:59`,
    reason,
    note: null,
    imageUrl: picturePath(who.name, 'face'),
    checkStatus: states[0],
    visitStatus: states[2],
    checkNote: null,
    createTime: filedFor(days, `17:${58 - index * 3}`),
    ...rest,
  })),
)

/**
 * A visit still marked '1' after its end time is reported as '4'. The approved sample of nine days
 * ago is stored as '1' and shown as '4'.
 */
const visitStatusOf = ({ visitStatus, endTime }: Visit) =>
  visitStatus === '1' && endTime && endTime < now() ? '4' : visitStatus
const isAhead = (visit: Visit) => visitStatusOf(visit) === '1'
/**
 * An application whose last day has passed drops out of the review list and its count without
 * anybody deciding on it.
 */
const isWaiting = (visit: Visit) => visit.checkStatus === '1' && isAhead(visit)
const shown = (visit: Visit) => ({ ...visit, sysId: visit.id, visitStatus: visitStatusOf(visit) })

/**
 * The visits that the caller may manage: those of all companies for the zone's operations staff, and those of their own
 * company for anybody else.
 */
function visitsFor(call: Call) {
  const { userType, companyId } = bondedCaller(call)
  return visits.rows.filter(visit => userType === '2' || visit.companyId === companyId)
}

/**
 * Searches only the rows it is given, so a visit outside the caller's reach gets the same refusal
 * as one that does not exist.
 */
const oneOf = (rows: Visit[], sysId: string) => rows.find(({ id }) => id === sysId) ?? refuse('访客记录不存在')

/**
 * Works on pending and approved visits that are still ahead. The code records who withdrew: '4'
 * for the company, '5' for the visitor.
 */
function withdraw(visit: Visit, checkStatus: '4' | '5') {
  if (!['1', '2'].includes(visit.checkStatus) || !isAhead(visit)) refuse('该记录已不能变更')
  visit.checkStatus = checkStatus
}

/**
 * `parks` limits where the visit can go: applicants may choose any park, while an inviting
 * employee is held to their own.
 */
function newVisit(input: api.VisitFields, firstDay: string, lastDay: string, parks: typeof bondedItems) {
  const park = parks.find(({ itemCode }) => itemCode === input.itemCode) ?? refuse('不能访问该区域')
  if (!input.guestName || !input.guestTelephone) refuse('请填写访客姓名和电话')
  if (!input.imageUrl) refuse('请上传人脸照片')
  // The condition is negated as a whole so that a missing date, which makes the comparison false,
  // is refused as well.
  if (!(firstDay >= day(0) && lastDay >= firstDay)) refuse('访问日期已过，请重新选择')
  return {
    guestName: input.guestName,
    guestTelephone: input.guestTelephone,
    visitItemName: park.itemName,
    begTime: `${firstDay} 00:00:00`,
    endTime: `${lastDay} 23:59:59`,
    reason: input.reason,
    note: input.note || null,
    imageUrl: input.imageUrl,
    visitStatus: '1',
    checkNote: null,
    createTime: now(),
  }
}

resource(api, {
  saveApply: ({ me, input }) => {
    // The host must be active in the chosen park. Company and host name come from the staff record
    // and not from the form.
    const host = hostsIn(input.itemCode).find(({ id }) => id === input.hostId) ?? refuse('受访人不存在该访问区域')
    visits.add({
      ...newVisit(input, input.dateTime, input.dateTime, bondedItems),
      userId: me.id,
      companyId: host.companyId,
      hostName: host.trueName,
      type: '1',
      checkStatus: '1',
    })
  },
  invite: call => {
    const { begTime, endTime } = call.input
    const { items, companyId, trueName } = bondedCaller(call)
    // Today counts as the first day, so day 6 from now makes seven days in all.
    if (endTime > day(6)) refuse('最多可邀请7天')
    const visit = newVisit(call.input, begTime, endTime, items)
    // With a null `userId` the invitation does not show up in anyone's list of own applications.
    visits.add({ ...visit, userId: null, companyId, hostName: trueName, type: '2', checkStatus: '2' })
  },
  getApplyList: ({ me, input }) => page(visits.where({ userId: me.id }).map(shown), input),
  cancelApply: ({ me, input }) => withdraw(oneOf(visits.where({ userId: me.id }), input.sysId), '5'),
  getSummary: call => ({ unauditedNum: visitsFor(call).filter(isWaiting).length }),
  getCheckList: call => page(visitsFor(call).filter(isWaiting).map(shown), call.input),
  check: call => {
    const { ids, checkStatus, checkNote = null } = call.input
    // All ids are looked up and tested before the first change, so one bad or already handled id
    // refuses the whole batch.
    const chosen = ids.map(id => oneOf(visitsFor(call), id))
    if (![2, 3].includes(checkStatus)) refuse('审核结果有误')
    if (!chosen.every(isWaiting)) refuse('所选记录已被处理，请刷新后重试')
    // The form sends the result as a number, but visits hold it as text, and `isWaiting` and
    // `withdraw` compare text.
    for (const visit of chosen) Object.assign(visit, { checkStatus: String(checkStatus), checkNote })
  },
  getVisitorList: call => {
    // Tab 2 joins the states '2' and '3'. The filter uses the derived state, so lapsed visits come
    // under 4 and not under 1.
    const wanted = call.input.visitStatus === 2 ? ['2', '3'] : [String(call.input.visitStatus)]
    const found = visitsFor(call).filter(visit => wanted.includes(visitStatusOf(visit)))
    return page(found.map(shown), call.input)
  },
  companyEmployeeCancel: call => withdraw(oneOf(visitsFor(call), call.input.sysId), '4'),
})

steps('保税区访客', visits, ({ guestName, hostName }) => `${guestName} 拜访 ${hostName}`, {
  通过: { when: isWaiting, run: visit => void (visit.checkStatus = '2') },
  拒绝: {
    when: isWaiting,
    ask: '拒绝原因',
    run: (visit, checkNote) => void Object.assign(visit, { checkStatus: '3', checkNote }),
  },
  刷脸入园: {
    // Only an approved visit that has not lapsed can enter. Entering ends `isAhead`, so the visit
    // can no longer be withdrawn.
    when: visit => visit.checkStatus === '2' && isAhead(visit),
    run: visit => void (visit.visitStatus = '2'),
  },
})

recordsEntry('保税区来访', 'bonded', '/pages/home/bonded/apply-for/records')
