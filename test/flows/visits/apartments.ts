import * as bills from '@/api/apartmentBill'
import { checkApartmentBind } from '@/api/apartmentBind'
import { apartmentPageList } from '@/api/invoiceRecord'
import * as terminations from '@/api/leaseTerminationApi'
import { first, firstPage, people, visits } from '../visit'

const ofLease = async () => ({ ...firstPage, contractIds: [(await first(checkApartmentBind({}))).contractId] })
const bill = async (payStatus: number) =>
  first(bills.findPageList({ ...(await ofLease()), payStatus, approvalStatus: '1' }))
const invoice = async () => first(apartmentPageList({ ...(await ofLease()), isMyself: 1, category: 'APARTMENT' }))

export default visits({
  '/pages/service/apartment-bind/index': [{ sees: '账单缴费' }, { as: people.su, sees: '温馨提示' }],
  '/pages/service/apartment-bind/charge-record': [
    { sees: '去缴费' },
    // In the sample data, all paid bills were paid between 20:00 and 21:00. Unpaid bills show no time of day, so " 20:"
    // proves that the paid bills are listed.
    { taps: ['已缴费'], sees: ' 20:' },
    { as: people.su, sees: '暂无相关数据' },
  ],
  '/pages/service/apartment-bind/billing-record': { sees: '合同编号' },
  '/pages/service/apartment-bind/invoice-record': { sees: '电子发票' },
  '/pages/service/apartment-bind/bind-record': { sees: '生效中' },
  '/pages/service/apartment-bind/apply-record': { sees: '未处理' },
  '/pages/service/apartment-bind/modules/index-form': { query: { pageType: 1 } },
  '/pages/service/apartment-bind/modules/menu': { taps: ['月卡办理'] },
  '/pages/service/apartment-bind/apply-detail': {
    send: async () => ({
      'channel2_apply-detail:apartment': await first(
        terminations.findPageList({ ...firstPage, isMyself: 1 }),
        ({ reply }) => reply,
      ),
    }),
    sees: '回复内容',
  },
  '/pages/service/apartment-bind/charge-detail': [1, 2].map(payStatus => ({
    send: async () => ({ 'channel2_apply-apartment_detail:lease': { data: await bill(payStatus) } }),
    sees: '账单明细',
  })),
  '/pages/service/apartment-bind/billing-detail': {
    send: async () => {
      const paid = await bill(2)
      return { 'invoice-money:apartment': { selectBills: [paid], totalMoney: String(paid.invoiceAmount) } }
    },
  },
  '/pages/service/apartment-bind/invoice-detail': {
    send: async () => ({ 'channel2_apply-apartment_detail:lease': { data: await invoice() } }),
    sees: '公司税号',
  },
  '/pages/service/apartment-bind/invoice-charge-record': {
    send: async () => ({ 'channel2_invoice-charge-record': await invoice() }),
    sees: '发票金额',
  },
})
