import { lightFormat } from 'date-fns'
import { computed, toRaw, watch } from 'vue'
import type { CodeLabel } from '@/common/codeTable'
import { dayText, getToday } from '@/common/dates'
import { askUser, userConfirms } from '@/common/modal'
import { fenText } from '@/common/money'
import { useNow } from '@/common/now'
import { onPageReturn, pause, runStep, stayingHere } from '@/platform'
import { within } from '@/platform/errors'
import { usePaymentStore, type PaymentTry } from '@/store'
import { momentOf } from '@/util/moments'

export type OrderKind =
  'rent' | 'deposit' | 'topUp' | 'booking' | 'mall' | 'activity' | 'voucher' | 'coupon' | 'parking'

export const orderName = (kind: OrderKind, id: string | undefined) => `${kind}:${id ?? ''}`

/** For a record that the user waits for. */
export const longestReading = 5000

/**
 * `closed`: it can be paid no more. `overdue`: neither, for its time to pay has passed, but the record still reads unpaid.
 * `unpaid` is also what no record tells, and then the user is asked.
 */
export type Standing = 'paid' | 'refunded' | 'closed' | 'overdue' | 'unpaid'

const wasPaid = (standing: Standing | undefined) => standing === 'paid' || standing === 'refunded'
/** Its record may still hear of a payment. */
export const isOpen = (standing: Standing) => standing === 'unpaid' || standing === 'overdue'

/** A state that no rule names may be a new one. */
export function standingBy<Row>(
  record: Row | null | undefined,
  rules: { [Named in Exclude<Standing, 'unpaid'>]?: (record: Row) => boolean },
): Standing {
  const named = (['paid', 'refunded', 'closed', 'overdue'] as const).find(
    standing => record && rules[standing]?.(record),
  )
  return named ?? 'unpaid'
}

/**
 * What its record says by now, read before anything is paid again; undefined without an answer in time. Once it reads as
 * paid, be it too late for whoever waits, nothing is in doubt any more.
 */
export function readAgain(order: string, standing: Promise<Standing>): Promise<Standing | undefined> {
  const orders = usePaymentStore()
  const heard = standing.then(read => {
    if (wasPaid(read)) orders.hear([order])
    return read
  })
  return within<Standing | undefined>(longestReading, heard, undefined)
}

const pauseBetween = 3000

/** The same again and again until it has heard of the payment, or the `patience` has run out. */
export async function readPatiently(order: string, read: () => Promise<Standing>, patience: number) {
  const end = Date.now() + patience - pauseBetween
  let late: Standing | undefined
  async function ask() {
    const standing = await read()
    if (!isOpen(standing)) late = standing
    return standing
  }
  for (;;) {
    const latest = await readAgain(order, ask())
    // What came late counts first: by then the order may have another name, of which the next reading tells nothing.
    const standing = late ?? latest ?? 'unpaid'
    if (!isOpen(standing) || Date.now() > end) return standing
    await pause(pauseBetween)
  }
}

/** "您在 14:05 支付过 ￥15.00", with the day unless that was today. */
function paymentText({ at, fen, isPaid }: PaymentTry) {
  const time = new Date(at)
  const when = lightFormat(time, dayText(time) === getToday() ? 'HH:mm' : 'yyyy-MM-dd HH:mm')
  return `您在 ${when} ${isPaid ? '已支付' : '支付过'} ￥${fenText(fen)}`
}

/** For so long a backend may hear of a payment by itself. */
const longestUnheard = 24 * 3_600_000
const isForgotten = ({ isPaid, at }: PaymentTry, now = Date.now()) => isPaid && now - at > longestUnheard
/** An overdue order may be so by a wrong clock alone, or have been paid in its last minute: its notice is on the way. */
const longestNotice = 5 * 60_000
const isTooLate = ({ isPaid, at }: PaymentTry, standing: Standing | undefined, now = Date.now()) =>
  standing === 'closed' || (standing === 'overdue' && (!isPaid || now - at > longestNotice))

/** What the user should know of a former payment, and whom to ask where waiting is of no use. */
function doubtText(former: PaymentTry, standing?: Standing) {
  const text = paymentText(former)
  if (former.heardAt) return text
  if (!former.isPaid) return `${text}，结果尚未确认${isTooLate(former, standing) ? '，如已扣款请联系园区退款' : ''}`
  if (isTooLate(former, standing)) return `${text}，园区尚未确认，请联系园区退款`
  // Whoever has paid what is still due wants it booked.
  return `${text}，${isForgotten(former) ? '园区尚未确认，请联系园区处理' : '正在等待园区确认'}`
}

/** For `<lost-payment>`, beside a state of which the park will not hear by itself. */
export const lostText = (former: PaymentTry | undefined, standing: Standing, now = Date.now()) =>
  former && (isTooLate(former, standing, now) || isForgotten(former, now)) ? doubtText(former, standing) : undefined

export const closedText = (former: PaymentTry | undefined) =>
  former ? `订单已关闭。${doubtText(former, 'closed')}` : '订单已关闭，请重新下单'

export const refundedText = '订单已退款，如仍需要请重新下单'

/** Told where no page waits for it. */
export const latePaidText = (late: PaymentTry) => paymentText({ ...late, isPaid: true })

/** Whether the user takes a `step` for which the money may have gone already, or has. */
async function goesOn(isPaid: boolean, content: string, step: string) {
  if (!isPaid) {
    const question = { title: `是否继续${step}`, content, confirmText: `继续${step}`, cancelText: `暂不${step}` }
    return userConfirms(question)
  }
  const question = { title: '订单已支付', content, confirmText: `不再${step}`, cancelText: `仍要${step}` }
  return (await askUser(question)) === 'cancel'
}

/** An answer counts only for what was asked: of a payment that was confirmed meanwhile the user is told, and asked anew. */
async function agrees(former: PaymentTry, ask: (known: PaymentTry) => Promise<boolean>) {
  const isMeant = await ask(former)
  const paid = isMeant && usePaymentStore().paidSince(former)
  return paid ? ask(paid) : isMeant
}

export const paysAgain = (former: PaymentTry, standing: Standing) =>
  agrees(former, known => goesOn(known.isPaid, doubtText(known, standing), '支付'))

/** The state of an order whose payment its record has not heard of. */
export const paidUnheard = { label: '支付确认中', tone: 'gold' } as const

/** The former orders that may be paid, all or those for the same; what is certain comes first, then what is new. */
export function formersFor(kind: OrderKind, things?: string[]) {
  const start = orderName(kind, '')
  const isWanted = ({ order, paysFor }: PaymentTry) =>
    order.startsWith(start) && (!things || !!paysFor?.some(thing => things.includes(thing)))
  return usePaymentStore()
    .tries.filter(isWanted)
    .sort((one, other) => Number(other.isPaid) - Number(one.isPaid) || other.at - one.at)
    .map(former => ({ id: former.order.slice(start.length), former }))
}

/** Each with what its record says by now. */
export const readFormers = (
  kind: OrderKind,
  things: string[] | undefined,
  standingOf: (id: string) => Promise<Standing>,
) =>
  Promise.all(
    formersFor(kind, things).map(async ({ id, former }) => ({
      id,
      former,
      standing: await readAgain(former.order, standingOf(id)),
    })),
  )

interface NewOrder {
  kind: OrderKind
  /** As the till's `paysFor` names them. */
  things: string[]
  standingOf: (id: string) => Promise<Standing>
  /** What the user is about to do. */
  step: string
  /** More about a former order that still waits for its payment. */
  whileUnpaid?: string
}

/** Asked before an order is made for what may be paid already. A user who has gone meanwhile is not asked. */
export async function mayOrderAnew({ kind, things, standingOf, step, whileUnpaid = '' }: NewOrder) {
  const isHere = stayingHere()
  const read = () => readFormers(kind, things, standingOf)
  const formers = formersFor(kind, things).length ? await runStep(read, '加载中') : []
  for (const { former, standing } of formers) {
    // Whoever was told that it is paid wants another one.
    if (standing === 'refunded' || (former.isPaid && standing === 'paid')) continue
    if (!isHere()) return true
    if (standing === 'paid') return goesOn(true, latePaidText(former), step)
    const [before, after] = [
      standing === 'closed' ? '原订单已关闭。' : '',
      isTooLate(former, standing) ? '' : whileUnpaid,
    ]
    const isMeant = await agrees(former, known =>
      goesOn(known.isPaid, before + doubtText(known, standing) + after, step),
    )
    if (isMeant) usePaymentStore().decide(former)
    return isMeant
  }
  return true
}

/** A list or a record, as the page holds it. */
export type Shown<Order> =
  | { readonly rows: readonly Order[]; refresh: () => unknown }
  | { readonly value: Order | null | undefined; reload?: () => unknown }

/**
 * What a page knows of the orders that it shows: a backend may hear late of a payment, or never. Whatever it shows as
 * paid has been heard of. What it has loaded before that loads anew, and never again looks unpaid.
 */
export function useOrderDoubts<Order extends { id?: string }>(
  kind: OrderKind,
  standingOf: (order: Order) => Standing,
  shown: Shown<Order>,
  idOf: (order: Order) => string | undefined = ({ id }) => id,
) {
  const orders = usePaymentStore()
  const nameOf = (order: Order) => orderName(kind, idOf(order))
  const tryOf = (order: Order) => orders.tryOf(nameOf(order))
  const all = () => ('rows' in shown ? shown.rows : shown.value ? [shown.value] : [])

  // Only what has come in since: an old list says nothing of a payment that was made after it.
  watch(
    () => all().filter(order => wasPaid(standingOf(order))),
    (paid, before = []) => orders.hear(paid.filter(order => !before.includes(order)).map(nameOf)),
    { immediate: true },
  )

  const isOutdated = (order: Order) =>
    isOpen(standingOf(order)) && orders.hasReadPaid(nameOf(order), momentOf(toRaw(order)))
  const outdated = computed(() => all().filter(isOutdated).map(nameOf).join())
  const renew = () => outdated.value && ('rows' in shown ? shown.refresh() : shown.reload?.())
  watch(outdated, renew)
  // It may have failed.
  onPageReturn(renew)

  const now = useNow()
  const isUnheard = (order: Order) => isOutdated(order) || (isOpen(standingOf(order)) && !!tryOf(order)?.isPaid)

  return {
    /** Its money may have gone. */
    isInDoubt: (order: Order) => isOutdated(order) || !!tryOf(order),
    /** It is paid, though what is shown does not know: it is not offered for cancelling. */
    isUnheard,
    /** The state to show in place of the `recorded` one. */
    stateOf: (order: Order, recorded: CodeLabel) => (isUnheard(order) ? { ...recorded, ...paidUnheard } : recorded),
    /** The same for its word alone, and for the button that pays. */
    labelOf: (order: Order, recorded: string) => (isUnheard(order) ? paidUnheard.label : recorded),
    lostMoney: (order: Order) => lostText(tryOf(order), standingOf(order), now.value.getTime()),
    /** Asked before an order is cancelled whose money may have gone. */
    async mayCancel(order: Order) {
      const former = orders.latestTryOf(nameOf(order))
      if (!former) return true
      return agrees(former, async known => {
        const answer = await askUser({
          title: '是否仍要取消订单',
          content: `${doubtText(known)}。如已扣款，取消后请联系园区退款`,
          confirmText: '暂不取消',
          cancelText: '仍要取消',
        })
        return answer === 'cancel'
      })
    },
  }
}
