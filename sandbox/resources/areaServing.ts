/*
 * Takes questions that members of certified enterprises send to the park's services, lists them
 * and lets the user rate the answer. A consultation starts with `isSolve` 0, may move to 1 when it
 * is followed up, and reaches 2 with the reply. Only then can it be rated, and only once. Saving
 * and listing both depend on the enterprises in which the user is certified in the current area.
 */
import * as api from '@/api/areaServing'
import { isMobile } from '@/common/checks'
import {
  at,
  collection,
  enterprises,
  now,
  page,
  people,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
} from '../kit'
import { certifiedIn } from '../kit/session'
import { dictionaryOf } from './dictionary'

// The keys are the service types; the samples below hold them as text, such as "15".
dictionaryOf(19, {
  10: '投融资服务',
  11: '政策服务',
  12: '高层次人才服务',
  13: '工商注册服务',
  14: '创业孵化服务',
  15: '知识产权服务',
  17: '财税法务服务',
})

type Stored = api.Consultation & { userId: string }

/**
 * The state of a consultation that nobody has handled. It is spread into each row, so later
 * changes to a row do not reach this object.
 */
const fresh = { isSolve: 0, rate: null, comment: null, reply: null }

const consultations = collection<Stored>('service-application', () => {
  // `rest` is spread last, so that a sample can override the state from `fresh` or the enterprise.
  const sample = (serviceType: string, createTime: string, note: string, rest?: Partial<Stored>) => ({
    userId: people.lin.id,
    enterpriseName: enterprises.yungu.name,
    serviceType,
    createTime,
    note,
    ...fresh,
    ...rest,
  })
  // The samples cover the three states. The second is answered and can still be rated; the last
  // already has its rating.
  return [
    sample('15', at(-1, '16:20'), '有两项图像识别方面的发明想走快速预审，请问如何备案？'),
    sample(
      '10',
      at(-4, '10:05'),
      '1.拟融资金额:300万元；//2.意向融资方式:信用贷款；//3.项目简介:工业质检设备量产备货。',
      {
        isSolve: 2,
        reply: '已为您对接两家银行，客户经理本周内上门。',
      },
    ),
    sample(
      '12',
      at(-9, '14:42'),
      '1.学历:博士；//2.毕业院校:南湖理工大学；//3.获奖荣誉情况:省科技进步二等奖；//4.承担科研项目:无；//5.咨询内容:能否申请青年科技人才认定。',
      { isSolve: 1 },
    ),
    sample('17', at(-23, '09:18'), '想请律师看一下员工持股协议。', {
      enterpriseName: enterprises.shanlan.name,
      isSolve: 2,
      reply: '已约周三 15:00，服务中心 2 号洽谈室。',
      rate: 5,
      comment: '律师讲得很清楚，当天就给了修改意见。',
    }),
  ]
})

/**
 * Borrows the parameters of `certifiedIn`, so the two signatures cannot drift apart.
 */
const enterprisesOf = (...member: Parameters<typeof certifiedIn>) =>
  certifiedIn(...member).map(one => one.enterpriseName)

resource(api, {
  save: ({ me, area, input }) => {
    const { enterpriseName, serviceType = null, note, phone } = input
    if (!enterprisesOf(me, area).includes(enterpriseName)) refuse('通过企业认证后才能提交咨询')
    // A text of spaces only counts as empty, but the note is stored untrimmed.
    if (!note?.trim()) refuse('请填写咨询内容')
    if (!isMobile(phone)) refuse('手机号码不正确')
    consultations.add({ userId: me.id, enterpriseName, serviceType, note, createTime: now(), ...fresh })
  },
  page: ({ me, area, input }) => {
    const names = enterprisesOf(me, area)
    // A consultation is hidden, not removed, while the user is not certified in its enterprise in
    // this area.
    const own = consultations.where({ userId: me.id }).filter(row => names.some(name => name === row.enterpriseName))
    return page(own, input)
  },
  updateRate: ({ me, input: { id, rate, comment } }) => {
    const row = requireOwn(me, consultations.get(id), '只能评价自己的申请')
    if (row.isSolve !== 2) refuse('申请处理完成后才能评价')
    // Null means unrated, so this is what limits the user to one rating.
    if (row.rate !== null) refuse('这条申请已经评价过了')
    // `includes` compares without conversion: 0, 4.5 and the text "5" are all refused.
    if (![1, 2, 3, 4, 5].includes(rate)) refuse('请选择一到五颗星')
    Object.assign(row, { rate, comment: comment || null })
  },
})

// The label drops the "//" that separates the answers of a form within the note. A reply can be
// given from 0 or 1, so following up first is optional.
steps('服务咨询', consultations, row => `${row.enterpriseName}：${row.note?.replaceAll('//', '')}`, {
  跟进: statusStep('isSolve', 0, 1),
  答复: statusStep('isSolve', [0, 1], 2, { ask: '服务反馈', keptIn: 'reply' }),
})

recordsEntry('服务申请记录', 'park-service', '/pages/service/optional-form/submit-success')
