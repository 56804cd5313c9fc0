import { usePage } from '@/platform'
import { thenReplace } from '../submit-form/ends'

type Path = Parameters<typeof thenReplace>[0]

/**
 * The ends of a page that only pays, for `usePayment`: back to the opener, who hears how it went and leads on. After a
 * reload of the browser there is none; then the `records` take the page's place, or `thanks` once it is paid.
 */
export function backWithOutcome(
  answer: 'acceptDataFromSettlement' | 'acceptDataFromOrder' | 'shoppingCartPayOrder',
  records: Path,
  thanks = records,
) {
  const page = usePage()
  const leaveWith = (flag: 'pay-success' | 'pay-error', next: Path) => {
    const giveWay = thenReplace(next)
    return () => (page.answer(answer, { flag }) ? page.close() : giveWay())
  }
  return { end: leaveWith('pay-success', thanks), unpaid: leaveWith('pay-error', records) }
}
