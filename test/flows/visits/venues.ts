/*
 * Opens the venue, space and parking reservation pages. The venue helpers build on each other: a
 * venue gives its id and name, these lead to an item, and the item leads to its resources. The
 * visits then reshape the result, because the pages expect the same facts under different field
 * names. Each helper call requests its data anew.
 */
import { parkInfoFindPageList } from '@/api/parkInfo'
import { listParkingReservation } from '@/api/parkingReservation'
import { findOptionList } from '@/api/parkItem'
import { findPageList, type ParkOrderDetail } from '@/api/parkOrderDetail'
import { parkResourceList } from '@/api/parkResource'
import { findAppPageList } from '@/api/publicSpace'
import { spfindAppPageList } from '@/api/spaceBookingRecord'
import { day } from '../../../sandbox/kit/time'
import { first, firstPage, visits, type Opener, type Visit } from '../visit'

const venue = () => first(parkInfoFindPageList({ ...firstPage, keyword: '' }))
/**
 * Renames id and name to the parkId and parkName that the reservation pages and site use.
 */
const venueRef = () => venue().then(({ id, name }) => ({ parkId: id, parkName: name }))
const line = (fits: (row: ParkOrderDetail) => boolean) => first(findPageList({ ...firstPage, status: '' }), fits)
/**
 * Three pages are opened with such an order: the user's detail page, the admin's detail page and
 * the write-off page.
 */
const toWriteOff = () => line(({ status }) => status === 1)
const space = () => first(findAppPageList(firstPage))

/**
 * The requests must run in this order, as each needs an id from the one before. A reply without
 * data counts as an empty list of resources.
 */
async function site() {
  const { parkId, parkName } = await venueRef()
  const item = await first(findOptionList({ parkId }))
  const resources = (await parkResourceList({ itemId: item.id })).data ?? []
  return { parkId, parkName, item, resources }
}

/**
 * The rows lie one level deeper in this reply, in data.data, so they are moved up to data before
 * first searches them. The visitor's phone number is sent as termId1.
 */
async function reservation({ me }: Opener) {
  const query = { ...firstPage, begtime: '', endtime: '', termId1: me.phone, enterpriseId: '' }
  return first(listParkingReservation(query).then(reply => ({ ...reply, data: reply.data.data })))
}

const adminRecords: Visit = { send: async () => ({ 'channe_park-reservation_admin_records': await venueRef() }) }
const spacePage: Visit = { send: async () => ({ 'channe_space-booking_detail': await space() }) }

export default visits({
  '/pages/service/park-reservation/venue-details': {
    send: async () => ({ 'channe_park-reservation_venue-details': await venue() }),
    sees: '1 号场',
  },
  '/pages/service/park-reservation/reservation': {
    // The first resource is both the checked one in the list and the one in data, and the two must
    // agree. With three resources, !index gives true, false, false.
    send: async () => {
      const { parkId, parkName, item, resources } = await site()
      return {
        'channe_park-reservation_reservation': {
          list: resources.map((resource, index) => ({ ...resource, checked: !index })),
          data: resources[0],
          parkInfo: { parkid: parkId, parkname: parkName, projectid: item.id, projectNmae: item.name },
        },
      }
    },
    taps: ['明天', '09:00~10:00'],
  },
  '/pages/service/park-reservation/confirm-res': {
    send: async () => {
      // The rest pattern leaves parkId and parkName in park, which are spread into the order as
      // they are.
      const { item, resources, ...park } = await site()
      // Stands for a filled-in order of one hour. The reserve date and both ends of the slot use
      // day(1), so they have to be changed together. At least one resource is required, since
      // resources[0].id throws on an empty list.
      return {
        'channe_park-reservation_confirm-res': {
          ...park,
          itemId: item.id,
          itemName: item.name,
          resourceId: resources[0].id,
          resourceName: resources[0].name,
          reserveDate: day(1),
          timeList: [{ beginTime: `${day(1)} 09:00:00`, endTime: `${day(1)} 10:00:00` }],
          totalPrice: '25.00',
          cancelLimit: 30,
          interval: 60,
          deviceId: '',
        },
      }
    },
  },
  '/pages/service/park-reservation/successful': {},
  '/pages/service/park-reservation/detail': [
    { send: async () => ({ channel_park_reservation_detail: await toWriteOff() }), sees: '核销码' },
    {
      send: async () => ({ channel_park_reservation_detail: await line(row => row.resourceName === '中心球场') }),
      sees: '门禁码',
    },
  ],
  '/pages/service/park-reservation/admin-records': adminRecords,
  '/pages/service/park-reservation/admin-detail': {
    send: async () => ({ channel_park_reservation_admin__detail: await toWriteOff() }),
    sees: '确认核销',
  },
  '/pages/service/park-reservation/write-off': {
    send: async () => {
      // The id is used twice and must come from the same order: id 42 gives the code content
      // 999-42.
      const { id } = await toWriteOff()
      return { 'park-reservation-write-off': { id, codeContent: `999-${id}`, from: 'scan' } }
    },
    sees: '确认核销',
  },
  '/pages/service/park-reservation/help-appointment': {
    send: async () => ({ 'channe_park-reservation_help_appointment': await venueRef() }),
    sees: '1 号场',
  },
  '/pages/service/space-booking/detail': [spacePage, { ...spacePage, taps: ['预订'] }],
  '/pages/service/space-booking/appointment': {
    // times and dateList follow the spread, so they override fields of the same name in the space.
    send: async () => ({
      'channe_space-booking_appointment': { ...(await space()), times: [day(8), day(9)], dateList: [] },
    }),
  },
  '/pages/service/space-booking/appointment-detail': {
    send: async () => ({ channel_space_booking_appointment_detail: await first(spfindAppPageList(firstPage)) }),
  },
  '/pages/enterprise/reserve-parking/detail': {
    send: async opener => ({ 'channel2_reserve-parking_detail': await reservation(opener) }),
  },
  '/pages/enterprise/reserve-parking/editor': {
    send: async opener => ({ 'channel2_reserve-parking_editor': await reservation(opener) }),
  },
})
