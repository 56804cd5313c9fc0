/*
 * Opens the voucher pages on vouchers the visitor owns, chosen by payStatus. The verification page
 * gets the whole row, the settlement and coupon pages a short form of it.
 */
import { mobPageVoucher } from '@/api/aroundVoucherUser'
import { first, firstPage, visits } from '../visit'

const bought = (payStatus: string) => first(mobPageVoucher({ ...firstPage, onlyOwner: '1', payStatus }))

/**
 * Keeps four fields and renames two: sellerProviderCode becomes providerCode, and orderId becomes
 * mainOrderId.
 */
async function named(payStatus: string) {
  const { releaseId, voucherId, sellerProviderCode: providerCode, orderId: mainOrderId } = await bought(payStatus)
  return { releaseId, voucherId, providerCode, mainOrderId }
}

export default visits({
  '/pages/special-around/order/settlement': [
    { send: async () => ({ channel2_order_settlement: await named('2') }), sees: '手冲咖啡券' },
    {
      // Opens the form for an order that already exists: a voucher in status '1' plus the
      // continuePay flag, which the visit above leaves out.
      send: async () => ({ channel2_order_settlement: { ...(await named('1')), continuePay: '1' } }),
      taps: ['提交订单'],
    },
  ],
  '/pages/special-around/coupon/detail': { send: async () => ({ channel2_coupon_detail: await named('2') }) },
  '/pages/special-around/coupon/verification': {
    send: async () => ({ channel2_coupon_verification: await bought('2') }),
    sees: '扫码核销',
  },
  '/pages/special-around/coupon/index': [
    { taps: ['详情'] },
    { taps: ['绑定券'] },
    { taps: ['周边'] },
    { taps: ['周边', '已过期'] },
  ],
})
