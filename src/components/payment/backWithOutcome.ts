import { usePage } from '@/platform'
import { thenReplace } from '../submit-form/ends'

type Path = Parameters<typeof thenReplace>[0]

/**
 * Returns the options `end` and `putOff` of `usePayment`. Both close the page and send the result of the payment to its
 * opener. After a reload of the browser, there is no opener: `end` then opens the page `thanks`, and `putOff` opens
 * `records`.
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
  return { end: leaveWith('pay-success', thanks), putOff: leaveWith('pay-error', records) }
}
