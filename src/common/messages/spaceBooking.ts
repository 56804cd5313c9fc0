import type { BookedList, OfficeSpace } from '@/api/publicSpace'
import type { ListedSpaceBooking } from '@/api/spaceBookingRecord'

/**
 * `times` holds every day of the booking, from first to last. For a booking of one day, `MonthPanel` lists that day
 * twice.
 */
export type ChosenSpace = OfficeSpace & { times: string[]; dateList: BookedList }

declare module '@/platform/messages' {
  interface PageMessages {
    'channe_space-booking_detail': OfficeSpace
    'channe_space-booking_appointment': ChosenSpace
    acceptDataFromAppointment: { flag: 'pay-success' | 'pay-error' }
    channel_space_booking_appointment_detail: ListedSpaceBooking
  }
}
