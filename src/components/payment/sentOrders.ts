import { openPages, topPage } from '@/platform'
import { usePaymentStore, useUserStore, type OrderKind } from '@/store'
import { isUnanswered, markTold } from '@/util/request'

/** A try to order something, or to pay for it. */
interface Try {
  kind: OrderKind
  /** Keys of what it is for, as `paysFor` of `usePayment` returns them, or only the key of the order (`orderKeyOf`). */
  things: string[]
  at: number
  /** The id of the page on which the user has tapped. */
  pageId?: number
}

interface SentOrder extends Try {
  /** Those of the `things` that the user has agreed to order again. */
  agreed: string[]
  user: string
  /**
   * The ids of the pages that were open when the answer came: they may still offer what was ordered. Undefined as long
   * as there is no answer, also after a lost one.
   */
  openThen?: number[]
}

/** The orders that were sent since the app started, whichever pages are open by now. Refused ones are left out. */
let sentOrders: SentOrder[] = []

/** Milliseconds for which a sent order is remembered. Later, the user may have cancelled it long ago. */
const longestMemory = 3_600_000

function recentOrders(kind: OrderKind, things: string[]) {
  const user = useUserStore().lastUserId
  const isSame = (order: SentOrder) =>
    order.kind === kind && order.user === user && order.things.some(thing => things.includes(thing))
  return sentOrders.filter(order => isSame(order) && Date.now() - order.at < longestMemory)
}

/**
 * Whether the user has left the page of this try, and has tried again: since the tap, they have begun to pay for each of
 * its things, or have ordered it on another page. Do not tell them then that the first try has failed: it would sound as
 * if the second one had. Drop the first try's own payment attempt before, or it counts as the second one.
 */
export function isTriedAgain({ kind, things, at, pageId }: Try) {
  const isOrdered = (thing: string) => recentOrders(kind, [thing]).some(one => one.pageId !== pageId && one.at > at)
  const isRepeated = (thing: string) => usePaymentStore().hasAttemptSince([thing], at) || isOrdered(thing)
  return topPage.value?.id !== pageId && things.length > 0 && things.every(isRepeated)
}

/**
 * Sends the request that creates an order. Until the answer comes, `mayOrderAnew` asks before the same is ordered again,
 * on any page. If the order is refused after the user has tried again, the refusal counts as told, so that the caller
 * shows no notice of it. Wrap only this request, not the checks before it: otherwise the app would ask although nothing
 * was sent.
 */
export async function sendOrder<Reply>(kind: OrderKind, things: string[], request: () => Promise<Reply>) {
  const [user, pageId] = [useUserStore().lastUserId, topPage.value?.id]
  const earlier = recentOrders(kind, things).filter(one => one.pageId === pageId)
  const order: SentOrder = { kind, things, agreed: [], user, at: Date.now(), pageId }
  sentOrders.push(order)
  try {
    const reply = await request()
    // Once a repeated order has succeeded, the next page need not ask about the first one: this page has asked already.
    for (const one of earlier) one.agreed.push(...things)
    order.openThen = openPages.value.map(({ id }) => id)
    return reply
  } catch (error) {
    if (!isUnanswered(error)) {
      sentOrders = sentOrders.filter(one => one !== order)
      if (isTriedAgain(order)) markTold(error as object)
    }
    throw error
  }
}

/**
 * The last order for one of these things that the user may be about to repeat unknowingly: one without an answer, or
 * one whose answer came while the page on top was open already, since that page still offers what was ordered. Left out
 * are orders for things that the user has begun to pay since, or has agreed to order again, and the page's own orders,
 * about which `useSubmit` and `usePayFlow` ask.
 */
export function repeatedOrder(kind: OrderKind, things: string[]) {
  const pageId = topPage.value?.id ?? 0
  const mayStillOffer = (order: SentOrder) => order.pageId !== pageId && (order.openThen?.includes(pageId) ?? true)
  const isUnsettled = ({ things: ordered, agreed, at }: SentOrder) => {
    const same = ordered.filter(thing => things.includes(thing) && !agreed.includes(thing))
    return same.length > 0 && !usePaymentStore().hasAttemptSince(same, at)
  }
  return recentOrders(kind, things)
    .filter(order => mayStillOffer(order) && isUnsettled(order))
    .at(-1)
}

/** Call it if the user has agreed to order these things again: `repeatedOrder` then leaves out the orders sent so far. */
export function agreeToRepeat(kind: OrderKind, things: string[]) {
  for (const order of recentOrders(kind, things)) order.agreed.push(...things)
}

/**
 * The notice that an order waits for its payment, for a user who has left its page. Empty if they have begun to pay for
 * the same things since they ordered them: "unpaid" would sound as if that payment had failed.
 */
export function unpaidNotice(kind: OrderKind, things: string[], text: string) {
  const last = recentOrders(kind, things).at(-1)
  return last && usePaymentStore().hasAttemptSince(things, last.at) ? '' : text
}
