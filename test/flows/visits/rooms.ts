/*
 * Opens the meeting room and venue pages for the area and enterprise of the visitor. Helpers turn
 * a state into a whole visit, request included, so that pages showing the same kind of record
 * differ only in their arguments.
 */
import * as reservation from '@/api/reservation'
import * as meetingOrder from '@/api/smartMeetingOrder'
import { first, firstPage, visits, type Opener, type Visit } from '../visit'

/**
 * Area and enterprise are filtered by the backend, the status here among the rows it returns.
 */
const meeting = ({ areaId, enterpriseId }: Opener, status: number) =>
  first(meetingOrder.findPageList({ ...firstPage, areaId, enterpriseId, orderBy: '2' }), row => row.status === status)

/**
 * The detail pages are sent an array with one order in it, whereas verify-submit below gets the
 * bare order.
 */
const meetingDetail = (status: number): Visit => ({
  send: async opener => ({ channel2_meeting_detail: [await meeting(opener, status)] }),
  sees: '审核状态',
})

/**
 * approvalType goes into the request, while isActivity is compared here and strictly as a string:
 * passing the number 1 instead of '1' would match no row.
 */
const venueDetail = (approvalType: number, isActivity: string): Visit => ({
  send: async ({ areaId, enterpriseId }) => ({
    'channel2_reserve-room_detail': await first(
      reservation.list({ ...firstPage, areaId, enterpriseId, approvalType }),
      row => row.isActivity === isActivity,
    ),
  }),
  sees: '审批流程',
})

export default visits({
  '/pages/enterprise/meeting/index': { sees: '不可用' },
  '/pages/enterprise/meeting/apply': {
    send: async ({ areaId, enterpriseId }) => ({
      'key-meeting-room-list': {
        roomItem: await first(meetingOrder.findRoomPageList({ ...firstPage, areaId, enterpriseId })),
        areaInfo: { areaId, enterpriseId },
        Meeting: null,
      },
    }),
    sees: '可预约',
  },
  '/pages/enterprise/meeting/detail': meetingDetail(0),
  '/pages/enterprise/meeting/verify-detail': meetingDetail(2),
  '/pages/enterprise/meeting/verify-submit': {
    send: async opener => ({ channel2_meeting_verify: await meeting(opener, 0) }),
    sees: '部门名称',
  },
  '/pages/enterprise/reserve-room/index': [{}, { taps: ['筛选'] }, { taps: ['楼栋选择'] }],
  '/pages/enterprise/reserve-room/reserve-room': {
    send: async ({ areaId }) => ({
      'key-room-list': {
        roomItem: await first(reservation.commonResourcePage({ ...firstPage, areaId })),
        areaInfo: { areaId },
      },
    }),
    sees: '09:00-10:00',
  },
  '/pages/enterprise/reserve-room/reserve-records': [{}, { taps: ['已通过'] }],
  '/pages/enterprise/reserve-room/detail': [venueDetail(2, '1'), venueDetail(3, '2')],
})
