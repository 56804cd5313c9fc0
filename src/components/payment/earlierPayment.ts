import { lightFormat } from 'date-fns'
import { dayText, getToday } from '@/common/dates'
import { askUser, userConfirms } from '@/common/modal'
import { fenText } from '@/common/money'
import { runStep, stayingHere } from '@/platform'
import { usePaymentStore, type OrderKind, type PaymentAttempt } from '@/store'
import { agreeToRepeat, repeatedOrder } from './sentOrders'
import { readAttempts, type Standing } from './standing'

/** Shown in place of the recorded state of an order that is paid, but whose record does not say so yet. */
export const confirming = { label: '支付确认中', tone: 'gold' } as const

/** "您在 14:05". If that was not today, the date stands before the time. */
function youAt(at: number) {
  const time = new Date(at)
  return `您在 ${lightFormat(time, dayText(time) === getToday() ? 'HH:mm' : 'yyyy-MM-dd HH:mm')}`
}

/** "您在 14:05 支付过 ￥15.00" */
const paymentText = ({ at, fen, isPaid }: PaymentAttempt) =>
  `${youAt(at)} ${isPaid ? '已支付' : '支付过'} ￥${fenText(fen)}`

/**
 * Milliseconds for which the app waits for the park to confirm a payment: the provider may notify the park up to a day
 * late. After that, the user is told to ask the park.
 */
const longestConfirming = 24 * 3_600_000
const isForgotten = ({ isPaid, at }: PaymentAttempt, now = Date.now()) => isPaid && now - at > longestConfirming
/**
 * If a paid order reads as overdue, the app waits this many milliseconds from the start of the payment before it tells
 * the user to ask for a refund: the provider's notice may still be on its way to the park.
 */
const longestNotice = 5 * 60_000
const isTooLate = ({ isPaid, at }: PaymentAttempt, standing: Standing | undefined, now = Date.now()) =>
  standing === 'closed' || (standing === 'overdue' && (!isPaid || now - at > longestNotice))

/**
 * Tells when and how much the user paid, or tried to pay. If the park has not confirmed the payment, says so, and also
 * whom to ask once waiting is of no use.
 */
function doubtText(attempt: PaymentAttempt, standing?: Standing) {
  const text = paymentText(attempt)
  if (attempt.heardAt) return text
  if (!attempt.isPaid) return `${text}，结果尚未确认${isTooLate(attempt, standing) ? '，如已扣款请联系园区退款' : ''}`
  if (isTooLate(attempt, standing)) return `${text}，园区尚未确认，请联系园区退款`
  // Do not advise a refund: the order is not closed, so the park can still record the payment.
  return `${text}，${isForgotten(attempt) ? '园区尚未确认，请联系园区处理' : '正在等待园区确认'}`
}

/** The text for `<lost-payment>`, which says whom to ask about the money; undefined as long as waiting may help. */
export const lostText = (attempt: PaymentAttempt | undefined, standing: Standing, now = Date.now()) =>
  attempt && (isTooLate(attempt, standing, now) || isForgotten(attempt, now)) ? doubtText(attempt, standing) : undefined

export const closedText = (attempt: PaymentAttempt | undefined) =>
  attempt ? `订单已关闭。${doubtText(attempt, 'closed')}` : '订单已关闭，请重新下单'

export const refundedText = '订单已退款，如仍需要请重新下单'

/** The notice for a payment that has succeeded after all, though its result was unknown at first. */
export const latePaidText = (attempt: PaymentAttempt) => paymentText({ ...attempt, isPaid: true })

/**
 * Asks whether to go on with a `step` (支付, 购买 …) although the user may have paid for the same thing before. If they
 * certainly have (`isPaid`), the highlighted button is the one that stops.
 */
async function goesOn(isPaid: boolean, content: string, step: string) {
  if (!isPaid) {
    const question = { title: `是否继续${step}`, content, confirmText: `继续${step}`, cancelText: `暂不${step}` }
    return userConfirms(question)
  }
  const question = { title: '订单已支付', content, confirmText: `不再${step}`, cancelText: `仍要${step}` }
  return (await askUser(question)) === 'cancel'
}

/**
 * Asks the user by `ask`, and returns whether they agree. If they agree, but the earlier payment has turned out to be
 * successful while the question was open, asks once more: they did not know that when they answered.
 */
async function agrees(attempt: PaymentAttempt, ask: (current: PaymentAttempt) => Promise<boolean>) {
  const isMeant = await ask(attempt)
  const paid = isMeant && usePaymentStore().paidSince(attempt)
  return paid ? ask(paid) : isMeant
}

/** Asks the user before an order is paid again. True: pay. */
export const paysAgain = (attempt: PaymentAttempt, standing: Standing) =>
  agrees(attempt, current => goesOn(current.isPaid, doubtText(current, standing), '支付'))

/** Asks the user before they cancel an order for which they may already have paid. True: cancel it. */
export const mayCancelPaid = (attempt: PaymentAttempt) =>
  agrees(attempt, async current => {
    const answer = await askUser({
      title: '是否仍要取消订单',
      content: `${doubtText(current)}。如已扣款，取消后请联系园区退款`,
      confirmText: '暂不取消',
      cancelText: '仍要取消',
    })
    return answer === 'cancel'
  })

interface NewOrder {
  kind: OrderKind
  /**
   * Keys of what the order is for, such as the ids of the goods. The app finds earlier orders and payments by these
   * keys, so `sendOrder` must get the same ones, and the option `paysFor` of `usePayment` must return them.
   */
  things: string[]
  standingOf: (id: string) => Promise<Standing>
  /** What the user is about to do, as the questions call it: 购买, 预约 … */
  step: string
  /**
   * A text added to the question, such as where the user finds the earlier order. Left out if that order reads as paid,
   * or if it is too late to pay it.
   */
  whileUnpaid?: string
  /**
   * The text added to the question about an order that was sent, but not paid; by default `whileUnpaid`. With null, the
   * app does not ask about such an order: the backend itself refuses a second one.
   */
  whileSent?: string | null
}

/**
 * Asks a user who may already have paid for the same thing, or have ordered it without an answer so far, whether to
 * order it again. False: do not order. If the user has left the page, returns true without asking, so the caller must
 * check for that before it orders.
 */
export async function mayOrderAnew(order: NewOrder) {
  const { kind, things, standingOf, step, whileUnpaid = '', whileSent = whileUnpaid } = order
  const isHere = stayingHere()
  const payments = usePaymentStore()
  const read = () => readAttempts(kind, things, standingOf)
  const earlier = payments.attemptsFor(kind, things).length ? await runStep(read, '加载中') : []
  for (const { attempt, standing } of earlier) {
    // Do not ask if the earlier order was refunded, or if the user already knew that it was paid: they want another
    // one.
    if (standing === 'refunded' || (attempt.isPaid && standing === 'paid')) continue
    if (!isHere()) return true
    if (standing === 'paid') return goesOn(true, latePaidText(attempt), step)
    const [before, after] = [
      standing === 'closed' ? '原订单已关闭。' : '',
      isTooLate(attempt, standing) ? '' : whileUnpaid,
    ]
    const isMeant = await agrees(attempt, current =>
      goesOn(current.isPaid, before + doubtText(current, standing) + after, step),
    )
    if (isMeant) {
      payments.askNoMore(attempt)
      agreeToRepeat(kind, things)
    }
    return isMeant
  }
  const sent = whileSent !== null && isHere() && repeatedOrder(kind, things)
  if (!sent) return true
  const isMeant = await goesOn(false, `${youAt(sent.at)} 提交过相同的订单，可能已成功${whileSent}`, step)
  if (isMeant) agreeToRepeat(kind, things)
  return isMeant
}
