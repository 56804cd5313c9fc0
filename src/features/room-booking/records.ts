import type { CodeLabel } from '@/common/codeTable'
import { str2Time } from '@/common/dates'
import { thenTell } from '@/components/submit-form/ends'
import { useSubmit } from '@/components/submit-form/useSubmit'

export interface BookedTime {
  id: string
  startTime: string | null
  endTime: string | null
}

/** Whether the booking begins in more than `minutes` minutes. */
export const isAhead = ({ startTime }: Pick<BookedTime, 'startTime'>, minutes = 0, now = Date.now()) =>
  now < str2Time(startTime) - minutes * 60_000

export const isOver = ({ endTime }: Pick<BookedTime, 'endTime'>, now = Date.now()) => !(now < str2Time(endTime))

/** The state as the card of a booking shows it: in the theme's colour, unless it is "已结束". */
export const stateOnCard = (state: CodeLabel) => ({ ...state, accent: state.label !== '已结束' })

/**
 * Returns a function that cancels a booking if the user agrees, and then makes `change` to the booking's row in the
 * list.
 */
export function useCancelBooking<Booking>(
  bookings: { update: (booking: Booking, change: Partial<Booking>) => void },
  send: (booking: Booking) => Promise<unknown>,
  change: Partial<Booking>,
) {
  return useSubmit(send, {
    confirm: { title: '提示', content: '确定要取消预订吗' },
    failure: '服务端异常，取消失败，请稍后再试',
    done: (_reply, booking) => bookings.update(booking, change),
    end: thenTell({ content: '取消申请已提交', align: 'center' }),
  }).choose
}
