import type { StaffClubBooking } from '@/api/mpBodyBuilding'
import { toFen } from '@/common/money'
import { backWithOutcome } from '@/components/payment/backWithOutcome'
import { usePayment } from '@/components/payment/usePayment'
import { readBooking, slotKey } from './booking'
import type { suits, Suit } from './suits'

/**
 * Pays for a booking that is already stored, goes back, and sends the outcome to the page on which the slot was chosen.
 * `prepare` runs before each payment. `closed` runs, instead of going back, if the booking can no longer be paid.
 */
export function useBookingPayment(
  answer: 'acceptDataFromSettlement' | 'acceptDataFromOrder',
  records: (typeof suits)[Suit]['records'],
  steps: { prepare?: (booking: StaffClubBooking) => Promise<unknown>; closed?: () => unknown } = {},
) {
  const ends = backWithOutcome(answer, records)

  const payment = usePayment('booking', {
    order: async (booking: StaffClubBooking) => {
      await steps.prepare?.(booking)
      return { recordIdSystem: booking.id, body: booking.businessName, amount: booking.receMoney }
    },
    shownFen: ({ receMoney }) => toFen(receMoney),
    standing: ({ id }) => readBooking(id),
    paysFor: booking => [slotKey(booking)],
    waiting: '预约尚未支付，请在预约记录中查看',
    closed: steps.closed ?? ends.putOff,
    ...ends,
  })

  return { payment, leavePaid: ends.end }
}
