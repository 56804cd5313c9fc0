/*
 * Issues visitor passes, lists them for the person who invited, and shows each as a web page with
 * its QR code. The pieces meet in `invitations`: `save` adds a pass without an entry time, the
 * gate step fills that in, and the web page finds the pass by its id. The samples cover passes
 * that are ahead, valid now and expired.
 */
import { html } from 'hono/html'
import * as api from '@/api/visitor'
import { dateCompare, isPast } from '@/common/dates'
import { drawQr } from '@/components/code-make/drawQr'
import {
  at,
  collection,
  enterprises,
  listPage,
  menuEntry,
  minutesAgo,
  newId,
  now,
  people,
  plainOperation,
  refuse,
  resource,
  steps,
  webPage,
} from '../kit'

interface Invitation extends api.IssuedInvitation {
  userId: string
  /** When the visitor came through the gate; empty until then. */
  enteredAt: string
}

const invitations = collection<Invitation>('door-invitation', () => {
  // A pass whose end has passed counts as used at its start, and the others as unused. The second
  // sample began 20 minutes ago and lasts beyond midnight, so the gate can admit somebody straight
  // away at any time of day.
  const invitation = (visitorName: string, visitorPhone: string, begTime: string, endTime: string, reason: string) => ({
    userId: people.lin.id,
    enterpriseName: enterprises.yungu.name,
    visitorName,
    visitorPhone,
    begTime,
    endTime,
    reason,
    qrcodeContent: newId(),
    enteredAt: isPast(endTime) ? begTime : '',
  })
  return [
    invitation('周明远', '13911220031', at(1, '10:00'), at(1, '12:00'), '商务合作'),
    invitation('叶知秋', '13622017845', minutesAgo(20), at(1, '00:30'), '面试'),
    invitation('宋雨桐', '18800234417', at(-1, '14:00'), at(-1, '16:30'), '面试'),
    invitation('顾长风', '13500981276', at(-3, '09:30'), at(-3, '11:00'), '洽谈业务'),
    invitation('林小雅', '13701128890', at(-6, '18:00'), at(-6, '20:00'), '亲友访问'),
    invitation('何景行', '15900457712', at(-8, '15:00'), at(-8, '17:00'), '商务合作'),
    invitation('沈乐怡', '18620034561', at(-12, '10:00'), at(-12, '11:30'), '学习'),
    invitation('陆之航', '13811902234', at(-15, '13:30'), at(-15, '15:00'), '洽谈业务'),
    invitation('方晓晴', '13922081176', at(-20, '09:00'), at(-20, '18:00'), '商务合作'),
    invitation('唐一舟', '15820017743', at(-26, '16:00'), at(-26, '17:30'), '面试'),
    invitation('许星河', '13600227719', at(-33, '10:30'), at(-33, '12:00'), '其他'),
    invitation('罗安宁', '18902231105', at(-41, '14:00'), at(-41, '15:00'), '亲友访问'),
  ]
})

resource(api, {
  getPassQrcode: ({ member }) => {
    if (member().enterpriseId === enterprises.qinghe.id) refuse('该企业没有开通二维码通行')
    // Each request gets new content, and nothing is stored.
    return newId()
  },
  save: ({ me, member, input }) => {
    // The invitation is made for the enterprise named in the input, and that one's gate codes are
    // compared below.
    const { enterpriseName, visitorVendorCode, visitorDeviceCode } = member(input.enterpriseId)
    // Supplier and device must both be those of the enterprise. The first condition is needed
    // because an enterprise without a gate has no code, and a missing code in the input would
    // otherwise equal it.
    const isKnown =
      visitorVendorCode && input.supplierId === visitorVendorCode && input.guestDevId === visitorDeviceCode
    if (!isKnown) refuse(`${enterpriseName}还没有开通访客门禁`)
    if (dateCompare(input.endtime, input.begtime)) refuse('截止时间要晚于到访时间')
    invitations.add({
      userId: me.id,
      enterpriseName,
      visitorName: input.ivName,
      visitorPhone: input.ivPhone,
      begTime: input.begtime,
      endTime: input.endtime,
      reason: input.reason,
      qrcodeContent: newId(),
      enteredAt: '',
    })
  },
  list: ({ me, input }) => listPage(invitations.where({ userId: me.id }), input),
})

steps('访客闸机', invitations, row => `${row.visitorName} 到访 ${row.enterpriseName}，${row.endTime} 前有效`, {
  放行: {
    // A pass for 10:00 to 12:00 can be used at 11:00, but not at 09:30 or 12:30.
    when: row => !row.enteredAt && isPast(row.begTime) && !isPast(row.endTime),
    // Setting the time also makes the condition above false, so a pass admits its visitor once.
    run: row => void (row.enteredAt = now()),
  },
})

plainOperation('GET', '/common/inviteDetail', ({ text }) => {
  // `refuse` does not return, so the fields are read only from a pass that was found.
  const { enterpriseName, visitorName, begTime, endTime, qrcodeContent } =
    invitations.find(text('modelId')) ?? refuse('没有找到这张访客通行证，请向邀请您的人确认链接')
  // The QR code is drawn anew from the stored content on each visit, so it stays the same until
  // the pass ends. After that, a notice takes its place.
  return webPage(
    '访客通行证',
    html`<h2>访客通行证</h2>
      <p>${visitorName}，${enterpriseName}邀请您到访<br />${begTime} 至 ${endTime}</p>
      ${isPast(endTime) ? html`<p>此访客码已过期</p>` : html`<img width="220" src="${drawQr(qrcodeContent)}" alt="访客码" />`}`,
  )
})

menuEntry({
  parent: 'service-visit',
  menuCode: 'visitor-invitation',
  order: 1,
  text: '访客邀请',
  icon: 'visitor-invite',
  pagePath: '/pages/pass/invite/index',
  authType: 1,
})
