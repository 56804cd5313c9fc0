/*
 * Types the messages about meeting rooms and other reservable rooms; the list messages pair a room
 * with its query.
 */
import type { ReservableRoom, RoomReservation, VenueQuery } from '@/api/reservation'
import type { MeetingBooking, MeetingRoom, RoomQuery } from '@/api/smartMeetingOrder'

declare module '@/platform/messages' {
  interface PageMessages {
    'key-meeting-room-list': { roomItem: MeetingRoom; areaInfo: RoomQuery; Meeting: null }
    /**
     * An array of one booking, whereas `channel2_meeting_verify` carries the booking itself.
     */
    channel2_meeting_detail: [MeetingBooking]
    channel2_meeting_verify: MeetingBooking
    'key-room-list': { roomItem: ReservableRoom; areaInfo: VenueQuery }
    'channel2_reserve-room_detail': RoomReservation
  }
}
