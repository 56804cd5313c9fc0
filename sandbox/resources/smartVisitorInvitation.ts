/*
 * Lets a user invite visitors and gives each visitor a web page with a QR code. An invitation
 * stores `isInvalid` only when the office cancels it; expiry is worked out from the visit time in
 * `isValid`. The lists, the visitor's page and the office steps all use that check, so they agree
 * on which invitations still count.
 */
import { html } from 'hono/html'
import * as api from '@/api/smartVisitorInvitation'
import { isMobile } from '@/common/checks'
import { readTime } from '@/common/dates'
import { drawQr } from '@/components/code-make/drawQr'
import {
  areaIds,
  at,
  collection,
  day,
  enterprises,
  idOf,
  newId,
  now,
  page,
  people,
  plainOperation,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  steps,
  webPage,
} from '../kit'

type Stored = api.VisitorInvitation & { userId: string }

/** For each invitation: visitor, phone, company, days from today, time, reason, number of persons, plate, note. */
const samples = [
  ['程思远', '13922150087', '远帆资本', 1, '10:00', 1, 3, '粤B6K218', '请引导至 12 层会客室'],
  ['孟书瑶', '18665902214', null, 0, '15:30', 3, 1, null, null],
  ['韩子墨', '13510476632', '北辰精密制造', -2, '14:00', 4, 5, '粤BD52077', '需要两个临时车位'],
  ['林建国', '13702859941', null, -9, '11:30', 2, 2, null, null],
] as const

/**
 * Every area gets the same four samples, all sent by one user; only the host company depends on
 * the area.
 */
const invitations = collection<Stored>('park-invitation', () =>
  Object.values(areaIds).flatMap(areaId => {
    const host = areaId === areaIds.hupan ? enterprises.moxi : enterprises.yungu
    return samples.map(
      ([userName, phone, userEnterpriseName, days, time, visitReason, visitorNumber, carNumber, note]) => ({
        userId: people.lin.id,
        areaId,
        enterpriseId: host.id,
        enterpriseName: host.name,
        realName: people.lin.name,
        invitationUserName: people.lin.name,
        invitationUserPhone: people.lin.phone,
        userName,
        phone,
        userEnterpriseName,
        visitReason,
        visitorNumber,
        carNumber,
        note,
        mayVisitTime: at(days, time),
        realVisitTime: days === -2 ? at(days, '13:52') : null,
        isInvalid: 0,
        qrcodeContent: idOf(`park-invitation/${areaId}/${phone}`),
      }),
    )
  }),
)

/**
 * An invitation is valid until the end of the day of the visit, unless somebody declares it invalid (作废) on the office
 * page.
 */
const isValid = (row: Stored) => row.isInvalid === 0 && row.mayVisitTime >= day(0)
/**
 * Returns a copy, so an expired invitation is reported as invalid while its stored flag stays 0.
 */
const shown = (row: Stored) => ({ ...row, isInvalid: isValid(row) ? 0 : 1 })

resource(api, {
  save: ({ me, area, member, input }) => {
    // The host company and the inviting person's name come from the caller's membership, not from
    // the text of the request.
    const { enterpriseId, enterpriseName, realName } = member(input.enterpriseId)
    const { userName, phone, mayVisitTime, visitorNumber, visitReason } = input
    if (!userName?.trim() || !isMobile(phone)) refuse('请填写访客的姓名和手机号码')
    // Compares text: '2030-05-06 08:00:00' is greater than '2030-05-06', so any time today is
    // accepted, even one already past. `readTime` comes first to refuse text that is not a time.
    if (!readTime(mayVisitTime) || mayVisitTime < day(0)) refuse('到访时间不能早于今天')
    // Written as a negated range so that a missing or non-numeric count is refused too: comparing
    // it with 1 gives false.
    if (!(visitorNumber >= 1 && visitorNumber <= 10)) refuse('访客数量限制为1-10人')
    return invitations.add({
      userId: me.id,
      areaId: area.id,
      enterpriseId,
      enterpriseName,
      realName,
      invitationUserName: realName,
      invitationUserPhone: me.phone,
      userName,
      phone,
      mayVisitTime,
      visitorNumber,
      visitReason,
      userEnterpriseName: input.userEnterpriseName || null,
      carNumber: input.carNumber || null,
      note: input.note || null,
      realVisitTime: null,
      isInvalid: 0,
      qrcodeContent: newId(),
    })
  },
  findPageList: ({ me, area, input }) => page(invitations.where({ userId: me.id, areaId: area.id }).map(shown), input),
  // The owner is checked on the stored row before `shown` prepares the answer.
  findById: ({ me, id }) => shown(requireOwn(me, invitations.get(id), '只能查看自己发出的邀约')),
})

// An arrival can be recorded once, and only while the invitation is valid. Cancelling sets the
// stored flag, which turns off both steps.
steps('访客邀约', invitations, row => `${row.userName} 到访 ${row.enterpriseName}，预计 ${row.mayVisitTime}`, {
  登记到访: { when: row => isValid(row) && !row.realVisitTime, run: row => void (row.realVisitTime = now()) },
  作废: { when: isValid, run: row => void (row.isInvalid = 1) },
})

// Looks the invitation up by its id alone and uses no signed-in user, because the visitor opens
// this page from a link.
plainOperation('GET', '/common/visitorInvitation', ({ id }) => {
  const row = invitations.find(id) ?? refuse('没有找到这份邀约，请向邀请您的人确认链接')
  // Becomes false for an expired or cancelled invitation, so the page shows a notice in place of
  // the QR code, while names and time stay visible.
  const code = isValid(row) && row.qrcodeContent
  return webPage(
    '访客邀请',
    html`<h2>访客邀请</h2>
      <p>${row.userName}，${row.enterpriseName}的${row.realName}邀请您到访<br />${row.mayVisitTime}</p>
      ${code ? html`<img width="220" src="${drawQr(code)}" alt="访客码" />` : html`<p>此通行凭证已失效</p>`}`,
  )
})

recordsEntry('来访预约记录', 'invitation', '/pages/service/visitor-invitation/records')
