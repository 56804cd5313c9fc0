/*
 * Types the messages for reserving a park venue, from the venue and its resources to the pending
 * order and the stored order's details.
 */
import type { ParkVenue } from '@/api/parkInfo'
import type { OwnParkOrder, ParkPeriod } from '@/api/parkOrder'
import type { ParkOrderDetail } from '@/api/parkOrderDetail'
import type { ParkResource } from '@/api/parkResource'

export interface VenueRef {
  parkId: string
  parkName: string
}

/** An order that the user has not confirmed yet. Its periods hold dates with times, "2026-01-05 09:00:00". */
export type PendingParkOrder = Omit<OwnParkOrder, 'userName' | 'phone' | 'timeList'> & { timeList: ParkPeriod[] }

declare module '@/platform/messages' {
  interface PageMessages {
    'channe_park-reservation_venue-details': ParkVenue
    'channe_park-reservation_reservation': {
      list: (ParkResource & { checked: boolean })[]
      data: ParkResource
      /**
       * These keys are in lower case, unlike `parkId` and `parkName` in `VenueRef`, so a
       * `VenueRef` cannot be passed here.
       */
      parkInfo: { parkname: string; parkid: string; projectNmae: string; projectid: string }
    }
    'channe_park-reservation_confirm-res': PendingParkOrder
    channel_park_reservation_detail: ParkOrderDetail
    'channe_park-reservation_admin_records': VenueRef
    'channe_park-reservation_help_appointment': VenueRef
    /**
     * Has two underscores before `detail`. It is a separate message from
     * `channel_park_reservation_detail`, though both carry the same type.
     */
    channel_park_reservation_admin__detail: ParkOrderDetail
  }
  interface AppEvents {
    changeParkReservationReservation: undefined
  }
}
