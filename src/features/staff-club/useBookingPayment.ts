import { findById, type StaffClubBooking } from '@/api/mpBodyBuilding'
import { isCode } from '@/common/codeTable'
import { backWithOutcome } from '@/components/pay-sheet/backWithOutcome'
import { usePayment } from '@/components/pay-sheet/usePayment'

/** Pays a stored booking, then goes back and tells the slot page how it went. `prepare` runs before each attempt. */
export function useBookingPayment(
  answer: 'acceptDataFromSettlement' | 'acceptDataFromOrder',
  { prepare }: { prepare?: (booking: StaffClubBooking) => Promise<unknown> } = {},
) {
  const ends = backWithOutcome(answer)

  const payment = usePayment('booking', {
    order: async (booking: StaffClubBooking) => {
      await prepare?.(booking)
      return { recordIdSystem: booking.id, body: booking.businessName, amount: booking.receMoney }
    },
    isPaid: async id => {
      const { data } = await findById({ modelId: id })
      return data && isCode(data.payStatus, 1)
    },
    ...ends,
  })

  return { payment, leavePaid: ends.end }
}
