/*
 * Types two messages that both carry a whole parking reservation.
 */
import type { ParkingReservation } from '@/api/parkingReservation'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_reserve-parking_detail': ParkingReservation
    'channel2_reserve-parking_editor': ParkingReservation
  }
}
