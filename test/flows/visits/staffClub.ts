/*
 * Opens the staff club pages: gym, services, their management side and shared resources.
 * Everything starts from a business, a room of that business or a booking of the visitor, each
 * found by a helper. Pages that show the same record call the same helper and differ in the key
 * under which they receive it.
 */
import * as bookings from '@/api/mpBodyBuilding'
import * as businesses from '@/api/mpBusiness'
import * as resources from '@/api/mpHaircutTony'
import { day } from '../../../sandbox/kit/time'
import { first, firstPage, visits, type Opener } from '../visit'

/**
 * The backend filters by isUse, and the type is matched here.
 */
const business = () =>
  first(businesses.findPageList({ ...firstPage, isUse: 0 }), ({ businessType }) => businessType === 3)

/**
 * The room list is requested by business id, so the business must come first. Both are returned
 * together, which keeps the room and its business consistent.
 */
async function gymFloor() {
  const businessInfo = await business()
  return { businessInfo, roomInfo: await first(resources.findListById({ businessId: businessInfo.id })) }
}

/**
 * Finds a booking made under the visitor's phone number in the visitor's area. suitType is part of
 * the request: the gym pages pass 0 and the shared resource pages pass 1. fits sees only the rows
 * that come back.
 */
function booking({ me, areaId }: Opener, suitType: number, fits?: (row: bookings.StaffClubBooking) => unknown) {
  const filter = { areaId, phone: me.phone, suitType, businessType: null, beginDate: '', endDate: '' }
  return first(bookings.findPageList({ ...firstPage, ...filter }), fits)
}
/**
 * A booking counts as a purchase if its skuInfo is truthy; null or an empty string rules it out.
 */
const purchase = (opener: Opener) => booking(opener, 0, row => row.skuInfo)

/**
 * Used for two success pages. The expected text is put together from the query: 09:00 is the start
 * of timesName, followed by the name. The & and # in the name have a meaning in URLs, so the full
 * text appears only if the name gets through the query intact.
 */
const success = {
  query: { applyDate: day(1), timesName: '09:00-10:00', businessName: '新城球馆&茶歇 #2' },
  sees: '09:00 准时光临新城球馆&茶歇 #2！',
}

export default visits({
  '/pages/enterprise/gym-reservation/gym-introduction': {
    send: async () => ({ channel2_gym_introduction: await business() }),
  },
  '/pages/enterprise/gym-reservation/device': {
    send: async () => ({ 'channel2_gym-reservation_device': await business() }),
  },
  '/pages/enterprise/gym-reservation/reserve-list': {
    send: async () => ({ 'channel2_reserve-list': await gymFloor() }),
  },
  '/pages/enterprise/gym-reservation/confirmPage': {
    // The room and the booking are merged into one flat object. The booking is spread last, so its
    // value wins where both have a field of the same name, such as an id.
    send: async opener => ({
      'channel-key2_gym-reservation_confirmPage': {
        ...(await gymFloor()).roomInfo,
        ...(await booking(opener, 0, row => row.payStatus === '2')),
      },
    }),
  },
  '/pages/enterprise/gym-reservation/settlement': {
    send: async opener => ({ 'channel-key2_gym-reservation_settlement': await booking(opener, 0) }),
  },
  '/pages/enterprise/gym-reservation/order': {
    // maxSurplus is set after the spread and so replaces any value the booking brings along.
    send: async opener => ({ 'channel-key2_gym-reservation_order': { ...(await purchase(opener)), maxSurplus: 5 } }),
    sees: '西装 ￥35',
  },
  '/pages/enterprise/gym-reservation/reserve-success': success,
  '/pages/enterprise/gym-reservation/detail': [
    { send: async opener => ({ 'channel2_gym-reservation_detail': await purchase(opener) }), sees: '衬衫/ 隔天取' },
    {
      send: async opener => ({
        'channel2_gym-reservation_detail': await booking(opener, 0, row => row.signType === 1),
      }),
    },
  ],

  '/pages/enterprise/gym-reservation-manage/reserve-records/detail': {
    send: async opener => ({ 'channel2_gym-reservation-manage_detail': await purchase(opener) }),
  },
  '/pages/enterprise/gym-reservation-manage/help-reserve/detail': {
    send: { 'channel2_help-reserve-detail': null },
    sees: '器械训练区',
  },
  '/pages/enterprise/gym-reservation-manage/device-manage/gym-introduction': {
    send: async () => ({ 'channel2_device-manage_introduction': await business() }),
  },
  '/pages/enterprise/gym-reservation-manage/device-manage/facility-manage': {
    send: async () => ({ 'channel2_device-manage_facility-manage': await gymFloor() }),
  },

  '/pages/service/common-resource/reserve-resource': {
    send: async () => ({
      'channel2_common-resource_reserve-resource': await first(resources.pageResourceWithProvider(firstPage)),
    }),
  },
  '/pages/service/common-resource/settlement': {
    send: async opener => ({ 'channel2_common-resource_settlement': await booking(opener, 1) }),
  },
  '/pages/service/common-resource/reserve-success': success,
  '/pages/service/common-resource/detail': {
    send: async opener => ({ 'channel2_common-resource_detail': await booking(opener, 1) }),
  },
})
