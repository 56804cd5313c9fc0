/*
 * Keeps applications for discounted ferry tickets and serves the blank form that goes with them. A
 * new application starts at auditStatus 1, and the registered steps then move it to 2 or 3, with
 * the reason for a 3 kept in auditAdvice. Applicants list and read only rows that carry their own
 * userId.
 */
import * as api from '@/api/shippingDiscount'
import { storedFiles } from '@/common/files'
import {
  at,
  attached,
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
import { site } from '../kit/site'

type Application = api.ShippingDiscountApplication & { userId: string }

/**
 * The rest argument is spread last, so a sample can replace any default, even with null.
 */
const sample = (days: number, auditStatus: number, rest: Partial<Application>) => ({
  userId: people.lin.id,
  enterpriseName: enterprises.yungu.name,
  creditCode: '91440300MA5EXAMPLE',
  applicantName: people.lin.name,
  applicantPhone: people.lin.phone,
  duty: '产品经理',
  cardNumber: 'H00123456',
  note: null,
  imageUrl: attached('page-facing-up', 'identification-card', 'identification-card 2'),
  auditStatus,
  auditAdvice: null,
  createTime: at(days, '14:36'),
  ...rest,
})

const applications = collection<Application>('shippingDiscount', () => [
  sample(-2, 1, { note: '每周五往返香港，申请下一季度的优惠' }),
  sample(-40, 3, { enterpriseName: enterprises.shanlan.name, auditAdvice: '申请表缺少企业盖章，请补盖后重新提交' }),
  sample(-95, 2, { duty: null, cardNumber: null, imageUrl: null }),
])

resource(api, {
  addApply: ({ me, member, input }) => {
    member()
    if (!input.enterpriseName || !input.creditCode) refuse('请填写公司名称和信用代码')
    if (!storedFiles(input.imageUrl).length) refuse('请上传附件')
    // The review fields follow the input in the spread, so a new application starts at status 1
    // without advice, whatever the input carries.
    const review = { auditStatus: 1, auditAdvice: null }
    applications.add({ ...input, ...review, note: input.note || null, userId: me.id, createTime: now() })
  },
  findPageListById: ({ me, input }) => page(applications.where({ userId: me.id }), input),
  findById: ({ me, id }) => requireOwn(me, applications.get(id), '只能查看自己的申请'),
})

steps('船票优惠', applications, ({ applicantName, enterpriseName }) => `${applicantName}（${enterpriseName}）`, {
  通过: statusStep('auditStatus', 1, 2),
  拒绝: statusStep('auditStatus', 1, 3, { ask: '审核意见', keptIn: 'auditAdvice' }),
})

/**
 * RTF writes a character outside ASCII as a signed 16-bit number, so the two shifts turn codes
 * above 32767 negative: the full-width colon, 65306, becomes -230. The question mark is what a
 * reader without Unicode support shows instead. Backslashes and braces pass through unchanged, so
 * labels must not contain them.
 */
const richText = (text: string) => text.replace(/[^ -~]/g, sign => `\\u${(sign.charCodeAt(0) << 16) >> 16}?`)
const blanks = [
  '公司名称',
  '信用代码',
  '申请人',
  '手机号码',
  '职务',
  '港澳居民来往内地通行证号',
  '申请人签名',
  '企业盖章',
  '日期',
]

site.get('/sandbox/site/adminapi/file/smart-showFile/ferry-discount.rtf', context => {
  const title = richText('Orvane合作区创业及就业港澳人士优惠船票申请表')
  const lines = blanks.map(label => `\\pard\\sa360 ${richText(`${label}：`)}${'_'.repeat(32)}\\par`).join('')
  const text = `{\\rtf1\\ansi\\fs26{\\pard\\qc\\sa600\\b\\fs32 ${title}\\par}${lines}}`
  return context.body(text, 200, { 'content-type': 'application/rtf' })
})

recordsEntry('船票优惠记录', 'ferry', '/pages/service/shipping-discount/records')
