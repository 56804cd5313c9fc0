import { usePage } from '@/platform'
import { thenReplace } from '../submit-form/ends'

type Path = Parameters<typeof thenReplace>[0]

/**
 * For `usePayment` on pages that do nothing but take a payment: they close, and tell the result to their opener, which
 * leads on. After a reload of the browser there is no opener: then the list of orders (`records`), or `thanks` after a
 * payment, takes the page's place.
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
