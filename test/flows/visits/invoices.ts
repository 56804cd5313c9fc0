/*
 * Opens the invoice, title and enterprise bill pages on records that exist in the backend. Where a
 * page needs a record, its send function fetches one through the app's API modules and returns it
 * under the key for that page. Since these are functions, the requests run when a visit calls
 * them, not when the module loads.
 */
import { mobPageVoucher } from '@/api/aroundVoucherUser'
import * as enterpriseBill from '@/api/enterpriseBill'
import * as invoiceApply from '@/api/invoiceApply'
import { enterpriseInvoiceFindPageList } from '@/api/invoiceRecord'
import * as invoiceTitle from '@/api/invoiceTitle'
import { findPageInvoice } from '@/api/momentActivityOrder'
import { first, firstPage, visits } from '../visit'

interface Visitor {
  enterpriseId: string
  areaId: string
}

const bill = ({ enterpriseId, areaId }: Visitor) =>
  first(enterpriseBill.findPageList({ ...firstPage, enterpriseId, areaId, status: 0 }))

/**
 * Builds the send function for one kind of fee. The bill list supplies only the account period;
 * the fees come from a second request for that period, and the one with the wanted calcType is
 * sent. The assertions check nothing at run time: a reply without data or detail throws, while a
 * missing fee type leaves undefined under the key.
 */
const feeOfType = (calcType: number) => async (visitor: Visitor) => {
  const { accountPeriod } = await bill(visitor)
  const { data } = await enterpriseBill.findById({ enterpriseId: visitor.enterpriseId, accountPeriod: accountPeriod! })
  return { 'key-electric-bill-detail': data!.detail!.find(fee => fee.calcType === calcType)! }
}

export default visits({
  '/pages/special-mall/invoice/title-records': {},
  '/pages/special-mall/invoice/invoice-title': [
    {},
    { send: async () => ({ 'channe_special-mall_invoice_detail': await first(invoiceTitle.findAppList({})) }) },
  ],
  '/pages/special-mall/invoice/add-from': {
    send: { 'channe_invoicet_add-from': { recordType: 1, orderIds: [], money: '128.00' } },
  },
  '/pages/special-mall/invoice/invoice-detail': {
    // recordType is compared as a string in these rows, although the add-from visit above sends it
    // as the number 1.
    send: async () => ({
      channel2_invoice_invoice_detail: await first(invoiceApply.findPageList(firstPage), row => row.recordType === '1'),
    }),
    sees: '含 2 条订单明细',
  },
  '/pages/special-mall/invoice/voucher/detail': {
    // This page receives the voucher's id alone, not the row.
    send: async () => {
      const { voucherId } = await first(mobPageVoucher({ ...firstPage, onlyOwner: '1' }))
      return { channel2_coupon_detail: { voucherId } }
    },
  },
  '/pages/special-mall/invoice/activity/detail': {
    send: async () => ({ channe_moment_activity_order_detail: await first(findPageInvoice(firstPage)) }),
  },
  '/pages/enterprise/enterprise-bill/detail': {
    send: async visitor => ({ 'key-corporation-bill-detail': await bill(visitor) }),
    sees: '建筑面积',
  },
  '/pages/enterprise/enterprise-bill/electric-bill-detail': [
    { send: feeOfType(3), sees: '应付金额' },
    { send: feeOfType(5) },
  ],
  '/pages/enterprise/enterprise-invoice/index': [{}, { taps: ['选择账期'] }],
  '/pages/enterprise/enterprise-invoice/enterprise-invoice-info': {
    send: async ({ enterpriseId }) => {
      const chosen = await first(enterpriseBill.enterpriseInvoiceList({ enterpriseId, invoiceStatus: 0 }))
      // The total repeats the amount of the one chosen bill as a string, so the two must come from
      // the same row.
      return { 'invoice-money': { bill: chosen, totalMoney: String(chosen.amount) } }
    },
  },
  '/pages/enterprise/enterprise-invoice/enterprise-invoice-history': {
    send: async ({ enterpriseId }) => ({ data: { enterpriseId } }),
    sees: '未开票',
  },
  '/pages/enterprise/enterprise-invoice/enterprise-invoice-history-details': {
    send: async ({ enterpriseId }) => ({
      'key-2-invoice-history-details': await first(
        enterpriseInvoiceFindPageList({ ...firstPage, enterpriseId, invoiceNature: 0 }),
      ),
    }),
  },
})
