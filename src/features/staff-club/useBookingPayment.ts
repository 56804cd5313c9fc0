import { findById, type StaffClubBooking } from '@/api/mpBodyBuilding'
import { usePayment } from '@/components/pay-sheet/usePayment'
import { usePage } from '@/platform'

/** Pays a stored booking, then goes back and tells the slot page how it went. `prepare` runs before each attempt. */
export function useBookingPayment(
  answer: 'acceptDataFromSettlement' | 'acceptDataFromOrder',
  { prepare }: { prepare?: (booking: StaffClubBooking) => Promise<unknown> } = {},
) {
  const page = usePage()

  async function leave(flag: 'pay-success' | 'pay-error') {
    await page.close()
    page.answer(answer, { flag })
  }

  const payment = usePayment('booking', {
    order: async (booking: StaffClubBooking) => {
      await prepare?.(booking)
      return { recordIdSystem: booking.id, body: booking.businessName, amount: booking.receMoney }
    },
    isPaid: async (_, { id }) => String((await findById({ modelId: id })).data?.payStatus) === '1',
    paid: () => leave('pay-success'),
    unpaid: () => leave('pay-error'),
  })

  return { payment, leave }
}
