import { findById, type StaffClubBooking } from '@/api/mpBodyBuilding'
import { isCode } from '@/common/codeTable'
import { toFen } from '@/common/money'
import { backWithOutcome } from '@/components/pay-sheet/backWithOutcome'
import { standingBy } from '@/components/pay-sheet/doubts'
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
    shownFen: ({ receMoney }) => toFen(receMoney),
    standing: async id =>
      standingBy((await findById({ modelId: id })).data, {
        paid: ({ payStatus }) => isCode(payStatus, 1),
        unpaid: ({ payStatus, signType }) => isCode(payStatus, 0) && !isCode(signType, 2),
      }),
    waiting: '预约尚未支付，请在「我的预约」中查看',
    ...ends,
  })

  return { payment, leavePaid: ends.end }
}
