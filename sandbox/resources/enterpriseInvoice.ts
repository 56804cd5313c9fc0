/*
 * Lets a manager request invoices for the lines of paid bills, and read the invoices of the
 * enterprise. No flag on a line says that it was invoiced: it stops being available once an
 * invoice with its `billLineId` exists. A new invoice starts with `issueStatus` 0, and the step at
 * the end issues it.
 */
import * as billApi from '@/api/enterpriseBill'
import * as feeApi from '@/api/feeItem'
import * as api from '@/api/invoiceRecord'
import { isMail, isMobile } from '@/common/checks'
import { toFen } from '@/common/money'
import {
  at,
  collection,
  day,
  enterprises,
  idOf,
  now,
  orNull,
  page,
  people,
  refuse,
  requireRole,
  resource,
  steps,
} from '../kit'
import { bills, isPaid, type Bill } from './enterpriseBill'
import { sampleCompany } from './invoiceTitle'

type Invoice = api.InvoiceRecord & { enterpriseId: string; billLineId: string; invoiceNature: number }

/**
 * Derived from the name alone, so the same fee has the same id in every bill and in the list of
 * fees to filter by.
 */
const feeItemId = (feeName: string | null) => idOf(`fee-item/${feeName}`)

/** The lines of a bill. Each line gets an invoice of its own. */
const linesOf = ({ lines, accountPeriod, contractNo, enterpriseId }: Bill) =>
  lines.map(({ id, feeName, amount }) => ({
    id,
    amount,
    contractNo,
    enterpriseId,
    productName: feeName,
    feeItemId: feeItemId(feeName),
    accountPeriod: `${accountPeriod.replace('-', '年')}月`,
  }))
type Line = ReturnType<typeof linesOf>[number]

/**
 * Used for samples and new invoices alike, so the product, amount and remark come from the bill
 * line and not from the request.
 */
const invoiceOver = ({ id, enterpriseId, productName, amount, accountPeriod, contractNo }: Line) => ({
  billLineId: id,
  enterpriseId,
  productName,
  totalAmount: amount,
  invoiceRemark: `账期：${accountPeriod}\n合同编号：${contractNo}`,
})

/**
 * Bills run from new to old, so `slice(-2)` takes the two oldest, which are fully paid. The first
 * two invoices, from one and four days ago, are still to be issued; the rest are issued. Only the
 * rent has `invoiceNature` 1.
 */
const invoices = collection<Invoice>('enterpriseInvoice', () =>
  bills
    .where({ enterpriseId: enterprises.yungu.id })
    .slice(-2)
    .flatMap(linesOf)
    .map((line, index) => ({
      ...invoiceOver(line),
      invoiceNature: Number(line.productName === '租金'),
      payerName: sampleCompany.title,
      payerRegisterNo: sampleCompany.taxNo,
      phone: people.lin.phone,
      mail: sampleCompany.email ?? null,
      createTime: at(-1 - index * 3, '10:20'),
      invoiceDate: day(-1 - index * 3),
      issueStatus: Number(index > 1),
    })),
)

/**
 * Worked out anew on each call, so the lines of a bill appear as soon as it is paid in full and
 * vanish once invoiced.
 */
const uninvoiced = () =>
  bills.rows
    .filter(isPaid)
    .flatMap(linesOf)
    .filter(({ id }) => !invoices.where({ billLineId: id }).length)

resource(feeApi, {
  // The first bill is enough, as all sample bills are built with the same fees.
  enterpriseFinancialList: () => bills.rows[0].lines.map(({ feeName }) => ({ id: feeItemId(feeName), feeName })),
})

resource(billApi, {
  enterpriseInvoiceList: call => {
    const { enterpriseId = '', accountPeriod, feeItemId: fee } = call.input
    requireRole(call, 'manager', enterpriseId)
    // A filter that is not set lets every line pass. `accountPeriod` is compared in its display
    // form, such as 'yyyy年MM月', not in the form with a hyphen that bills store.
    const fits = (line: Line) =>
      (!accountPeriod || line.accountPeriod === accountPeriod) && (!fee || line.feeItemId === fee)
    return orNull(uninvoiced().filter(line => line.enterpriseId === enterpriseId && fits(line)))
  },
})

resource(api, {
  enterpriseInvoiceSave: call => {
    const { payerName, payerRegisterNo, phone, mail, issueType, invoiceNature, totalMoney } = call.input
    // A line that is unknown, not yet paid or already invoiced ends here with the same message.
    // The role is checked after this, since the enterprise is known only from the line.
    const line = uninvoiced().find(({ id }) => id === call.id) ?? refuse('该账单已申请开票')
    requireRole(call, 'manager', line.enterpriseId)
    // Compares in fen, so that the same sum written differently still matches.
    if (toFen(totalMoney) !== toFen(line.amount)) refuse('开票金额与账单不符')
    // The title is needed in any case; the register number may be missing only for `issueType`
    // '1'.
    if (!payerName || (issueType !== '1' && !payerRegisterNo)) refuse('请填写完整的发票抬头')
    if (!isMobile(phone) || !isMail(mail)) refuse('接收方式不正确')
    invoices.add({
      ...invoiceOver(line),
      invoiceNature: Number(invoiceNature),
      payerName,
      payerRegisterNo: payerRegisterNo || null,
      phone,
      mail,
      createTime: now(),
      invoiceDate: day(),
      issueStatus: 0,
    })
  },
  enterpriseInvoiceFindPageList: call => {
    const { enterpriseId = '', invoiceNature } = call.input
    requireRole(call, 'manager', enterpriseId)
    return page(invoices.where({ enterpriseId, invoiceNature }), call.input)
  },
  enterpriseInvoiceFindById: call => {
    const invoice = invoices.get(call.id)
    requireRole(call, 'manager', invoice.enterpriseId)
    return invoice
  },
})

steps(
  '企业发票',
  invoices,
  ({ payerName, productName, totalAmount }) => `${payerName} ${productName} ￥${totalAmount}`,
  {
    开具: {
      when: invoice => invoice.issueStatus === 0,
      // Replaces the date of the request with the day of issue.
      run: invoice => void Object.assign(invoice, { issueStatus: 1, invoiceDate: day() }),
    },
  },
)
