import type { BookedList, OfficeSpace } from '@/api/publicSpace'
import type { ListedSpaceBooking } from '@/api/spaceBookingRecord'

/** `times` lists the chosen days; a single day is in it twice, as start and as end. */
export type ChosenSpace = OfficeSpace & { times: string[]; dateList: BookedList }

declare module '@/platform/messages' {
  interface PageMessages {
    'channe_space-booking_detail': OfficeSpace
    'channe_space-booking_appointment': ChosenSpace
    acceptDataFromAppointment: { flag: 'pay-success' | 'pay-error' }
    channel_space_booking_appointment_detail: ListedSpaceBooking
  }
}
