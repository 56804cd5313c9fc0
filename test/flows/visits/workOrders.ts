/*
 * Opens the detail pages for repairs, incident reports, shipping discounts and rental locations.
 * For repairs and incidents, a status name selects the record and a second text says what the page
 * must show in that state.
 */
import * as rent from '@/api/rent'
import * as shippingDiscount from '@/api/shippingDiscount'
import * as workOrder from '@/api/smartWorkOrder'
import { first, firstPage, visits, type Visit } from '../visit'

/**
 * The order type is filtered by the backend, but the status is matched here by its displayed name,
 * so the text must be exactly equal.
 */
const order = (orderType: 0 | 1, status: string) =>
  first(workOrder.list({ ...firstPage, orderType }), ({ statusName }) => statusName === status)

const repair = (status: string, sees: string): Visit => ({
  send: async () => ({ 'channel2_repair-report_detail': await order(0, status) }),
  sees,
})

/**
 * Same pattern as repair, but with order type 1 and another key.
 */
const incident = (status: string, sees: string): Visit => ({
  send: async () => ({ 'key-normal-report-record': await order(1, status) }),
  sees,
})

export default visits({
  '/pages/service/normal-report/submit-fail': { sees: '原因，重复提交！' },
  '/pages/service/normal-report/normal-report-record': [
    incident('已完成', '立即评价'),
    incident('拒单', '香樟是建园时移来的老树'),
  ],
  '/pages/service/repair-report/detail': [repair('处理中', '报修附件'), repair('已完成', '完成附件')],
  '/pages/service/shipping-discount/detail': {
    // Only a discount request with auditStatus 3 is accepted, and the page must then show the
    // audit opinion.
    send: async () => ({
      'channel2_shipping-discount_detail': await first(
        shippingDiscount.findPageListById(firstPage),
        ({ auditStatus }) => auditStatus === 3,
      ),
    }),
    sees: '审核意见',
  },
  '/pages/service/location-service/detail': {
    // rentAreaTag is added by hand to the fetched row and replaces any tag it already has.
    send: async () => ({
      'channe_location-service_detail': {
        ...(await first(rent.findPage({ ...firstPage, searchKey: '', rentArea: '2' }))),
        rentAreaTag: '前湾片区',
      },
    }),
    sees: '项目概况',
  },
})
