import { usePage } from '@/platform'

/** The ends of a page that only pays, for `usePayment`: back to the opener, who hears how it went. */
export function backWithOutcome(answer: 'acceptDataFromSettlement' | 'acceptDataFromOrder' | 'shoppingCartPayOrder') {
  const page = usePage()
  const leaveWith = (flag: 'pay-success' | 'pay-error') => async () => {
    await page.close()
    page.answer(answer, { flag })
  }
  return { end: leaveWith('pay-success'), unpaid: leaveWith('pay-error') }
}
