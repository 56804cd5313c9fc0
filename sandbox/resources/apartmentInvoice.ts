/*
 * Issues invoices for paid apartment bills and lists them. The bills and the invoices are tied by
 * the invoice number: `apartmentBilling` writes it into the bills it covers and into the new
 * record, and the sample invoices are derived from the numbers that the sample bills already
 * carry. `invoiceOver` computes the count, total and contracts in both cases, so samples and new
 * records agree. A new record waits with `issueStatus` 0 until the step at the end issues it.
 */
import * as companyApi from '@/api/invoiceCompany'
import * as api from '@/api/invoiceRecord'
import { isMail, isMobile } from '@/common/checks'
import { toFen } from '@/common/money'
import {
  at,
  collection,
  day,
  newId,
  now,
  orNull,
  page,
  people,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
} from '../kit'
import { bills, invoiceTotal, ownBill, type Bill } from './apartmentBill'
import { sampleCompany } from './invoiceTitle'

/**
 * `contractIds` is kept so that the list can be narrowed to the leases asked for.
 */
type Invoice = api.ApartmentInvoiceRecord & { userId: string; contractIds: string[] }

const employer = { payerName: sampleCompany.title, payerRegisterNo: sampleCompany.taxNo }
const companies: companyApi.InvoiceCompany[] = [
  employer,
  { payerName: '云谷园区运营(珠海)有限公司', payerRegisterNo: '91440400MA51B8RT3C' },
  { payerName: '珠海山岚设计有限公司', payerRegisterNo: '91440400MA52D6HN8P' },
  { payerName: '珠海青禾生物科技有限公司', payerRegisterNo: '91440400MA53F1QK5W' },
  { payerName: '墨溪文化工作室', payerRegisterNo: null },
]

/**
 * A contract appears once per covered bill, so it may repeat. That does no harm, as the list only
 * tests membership.
 */
const invoiceOver = (covered: Bill[]) => ({
  contractIds: covered.map(({ contractId }) => contractId),
  orderNum: covered.length,
  totalAmount: invoiceTotal(covered),
})

/**
 * Bills that share a number become one invoice, and bills without a number drop out through the
 * empty array. Index 0 is dated day(-1) and still waits; index 1 is dated day(-151), is issued and
 * is made out to a person.
 */
const invoices = collection<Invoice>('apartmentInvoice', () =>
  [...new Set(bills.rows.flatMap(({ invoiceNum }) => invoiceNum ?? []))].map((orderId, index) => ({
    ...invoiceOver(bills.where({ invoiceNum: orderId })),
    ...(index === 1
      ? { issueType: 1, payerName: people.lin.name, payerRegisterNo: null }
      : { issueType: 0, ...employer }),
    orderId,
    userId: people.lin.id,
    phone: people.lin.phone,
    mail: people.lin.mail ?? null,
    issueStatus: Number(index > 0),
    invoiceDate: day(-1 - index * 150),
    createTime: at(-1 - index * 150, '21:08'),
  })),
)

resource(companyApi, {
  // An empty name finds nothing. Without the first test it would match each company that has a
  // name, since every text includes the empty text.
  findListByName: ({ text }) =>
    orNull(companies.filter(({ payerName }) => text('name') && payerName?.includes(text('name')))),
})

resource(api, {
  apartmentBilling: ({ me, input }) => {
    const { issueType, payerName, payerRegisterNo, phone, mail } = input
    // The set drops repeated ids, which would otherwise count a bill twice in the total.
    const covered = [...new Set(input.billIds)].map(id => ownBill(me.id, id))
    if (!covered.length) refuse('请选择需要开票的记录')
    if (covered.some(({ payStatus }) => payStatus !== '2')) refuse('未缴费的账单不能开票')
    if (covered.some(({ invoiceNum }) => invoiceNum)) refuse('所选账单已开票')
    // Both totals pass through `toFen`, so they are compared in the same unit.
    if (toFen(input.totalAmount) !== toFen(invoiceTotal(covered))) refuse('开票金额与账单不符')
    // The register number is required for type 0 only. The input holds the type as text, and the
    // record stores it as a number.
    if (!payerName || (issueType === '0' && !payerRegisterNo)) refuse('请填写完整的发票抬头')
    if (!isMobile(phone) || !isMail(mail)) refuse('接收方式不正确')
    const orderId = `FP${newId()}`
    // The bills are marked after all checks have passed, so a refused request leaves none of them
    // half invoiced.
    for (const bill of covered) Object.assign(bill, { invoiceStatus: 1, invoiceNum: orderId })
    invoices.add({
      ...invoiceOver(covered),
      orderId,
      userId: me.id,
      issueType: Number(issueType),
      payerName,
      payerRegisterNo: payerRegisterNo || null,
      phone,
      mail,
      issueStatus: 0,
      invoiceDate: day(),
      createTime: now(),
    })
  },
  apartmentPageList: ({ me, input }) => {
    // If the input has no `contractIds`, no invoice matches and the page is empty.
    const isAsked = ({ contractIds }: Invoice) => contractIds.some(id => input.contractIds?.includes(id))
    return page(invoices.where({ userId: me.id }).filter(isAsked), input)
  },
  findApartmentById: ({ me, id }) => requireOwn(me, invoices.get(id), '只能查看自己的发票'),
})

steps('公寓发票', invoices, ({ payerName, totalAmount }) => `${payerName} ￥${totalAmount}`, {
  开具: statusStep('issueStatus', 0, 1),
})
