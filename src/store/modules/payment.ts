import { defineStore } from 'pinia'
import { computed, shallowReactive, shallowRef } from 'vue'
import { storage } from '@/platform'
import { noteStep } from '@/util/lastStep'
import { oldestSequence, nextSequence } from '@/util/sequence'
import { useUserStore } from './user'

export type OrderKind =
  'rent' | 'deposit' | 'topUp' | 'booking' | 'mall' | 'activity' | 'voucher' | 'coupon' | 'parking'

/** The key by which the app knows an order, such as "mall:12". */
export const orderKeyOf = (kind: OrderKind, id: string | undefined) => `${kind}:${id ?? ''}`

/**
 * A payment that the user began at the provider (WeChat, Alipay): it may be paid without the park knowing. Stored on
 * phones in use, so no field may change its name.
 */
export interface PaymentAttempt {
  /** The order's key, see `orderKeyOf`. */
  order: string
  /**
   * What the order is for, such as a time slot. If the user may already have paid for a thing, the app asks before they
   * order it again.
   */
  paysFor?: string[]
  /** The id of the user who made the attempt: others on the same phone see nothing of it. */
  user: string
  at: number
  fen: number
  /** True once the provider or the order's record has confirmed the payment. False while the result is unknown. */
  isPaid: boolean
  /**
   * When the attempt ended: the order's record read as paid or refunded, or a top-up was paid. The attempt is kept for
   * one more day, since the app may still be asking the user about it.
   */
  heardAt?: number
}

export const orderIdOf = ({ order }: PaymentAttempt) => order.slice(order.indexOf(':') + 1)

/** Do not rename this key: phones in use have stored their attempts under it. */
const key = 'PAYMENT_TRIES'
const mostKept = 100
/** Milliseconds for which an ended attempt is kept, see `heardAt`. */
const longestQuestion = 24 * 3_600_000

/** The attempts to pay, read from the storage before each change: another browser tab may have added some. */
export const usePaymentStore = defineStore('payment', () => {
  const session = useUserStore()
  const stored = () => storage.get<PaymentAttempt[]>(key) ?? []
  const all = shallowRef(stored())
  const isOwn = ({ user }: PaymentAttempt) => user === session.lastUserId
  const attempts = computed(() => all.value.filter(one => isOwn(one) && !one.heardAt))

  /**
   * For each order known to be paid or refunded: the sequence number at which the app learned that, or 0 if it was
   * before the app started. Records of the order that were requested earlier are out of date.
   */
  const heardFrom = shallowReactive(new Map(all.value.flatMap(({ order, heardAt }) => (heardAt ? [[order, 0]] : []))))
  function read() {
    const known = all.value
    all.value = stored()
    for (const { order, heardAt } of all.value) {
      const isNews = heardAt && !known.some(one => one.order === order && one.heardAt === heardAt)
      if (isNews) heardFrom.set(order, nextSequence())
    }
    return all.value
  }
  // Read the attempts again when another browser tab has changed them, so that open lists show that, too.
  addEventListener('storage', read)

  function change(next: (known: PaymentAttempt[]) => PaymentAttempt[]) {
    const isKept = ({ heardAt }: PaymentAttempt) => !heardAt || Date.now() - heardAt < longestQuestion
    storage.set(key, next(read()).filter(isKept).slice(-mostKept))
    read()
  }
  const isSameOrder = (one: PaymentAttempt, { order, user }: PaymentAttempt) => one.order === order && one.user === user
  const attemptOf = (orderKey: string) => attempts.value.find(one => one.order === orderKey)
  const latestFor = (thing: string) =>
    all.value.filter(one => isOwn(one) && (one.order === thing || one.paysFor?.includes(thing))).at(-1)

  return {
    /** This user's attempts in doubt: the user may have paid, but no order record has said so yet. */
    attempts,
    /** This order's oldest attempt in doubt. Reactive, and meant only for what the screen shows. */
    attemptOf,
    /**
     * This order's oldest attempt in doubt, for a decision about money: reads the storage first, since the user may
     * have paid in another browser tab.
     */
    readAttemptOf: (orderKey: string) => (read(), attemptOf(orderKey)),
    /** This order's newest attempt in doubt, also read from the storage: it shows whether another tab has begun one. */
    readNewestOf: (orderKey: string) => (read(), attempts.value.filter(one => one.order === orderKey).at(-1)),
    /**
     * This user's attempts in doubt for orders of this kind; with `things`, only those that pay for one of these
     * things. Paid attempts come before the others, and newer ones before older ones.
     */
    attemptsFor(kind: OrderKind, things?: string[]) {
      const isWanted = ({ order, paysFor }: PaymentAttempt) =>
        order.startsWith(orderKeyOf(kind, '')) && (!things || !!paysFor?.some(thing => things.includes(thing)))
      return attempts.value
        .filter(isWanted)
        .sort((one, other) => Number(other.isPaid) - Number(one.isPaid) || other.at - one.at)
    },
    /**
     * The user's newest attempt to pay for this thing (see `paysFor`), or for the order with this key. Also finds one
     * that has ended but is still kept (see `heardAt`).
     */
    latestFor,
    /**
     * Whether the user has begun to pay for each of these things or order keys since this time (ms). False if there are
     * none. A payment that was cancelled does not count.
     */
    hasAttemptSince: (things: string[], since: number) =>
      things.length > 0 && things.every(thing => (latestFor(thing)?.at ?? 0) >= since),
    /**
     * Stores a new attempt. Call it right before the app opens WeChat or Alipay for this order. The order's earlier
     * attempts in doubt are kept, since the user may have paid one of them.
     */
    begin(orderKey: string, fen: number, paysFor?: string[]): PaymentAttempt {
      const begun = { order: orderKey, paysFor, user: session.lastUserId, at: Date.now(), fen, isPaid: false }
      change(known => [...known.filter(one => !one.heardAt || !isSameOrder(one, begun)), begun])
      return begun
    },
    /**
     * Call it when the provider reports this attempt as paid. The order's other attempts are then removed. If the park
     * has already heard of the payment, nothing changes, so that the app does not ask about a settled order.
     */
    markPaid: (paid: PaymentAttempt) =>
      change(known =>
        known.some(one => isSameOrder(one, paid) && !one.heardAt)
          ? [...known.filter(one => !isSameOrder(one, paid)), { ...paid, isPaid: true }]
          : known,
      ),
    /** Call it if this attempt has certainly charged nothing. Earlier ones of the same order stay in doubt. */
    drop: (unpaid: PaymentAttempt) =>
      change(known => known.filter(one => !isSameOrder(one, unpaid) || one.at !== unpaid.at)),
    /**
     * Call it if the user has agreed to order the same thing again in spite of this attempt. Before later orders, the
     * app no longer asks about it.
     */
    askNoMore: (attempt: PaymentAttempt) =>
      change(known => known.map(one => (isSameOrder(one, attempt) ? { ...one, paysFor: undefined } : one))),
    /**
     * Call it with the keys of orders whose records read as paid or refunded, and of paid top-ups: they are in doubt no
     * longer.
     */
    hear(orderKeys: string[]) {
      for (const orderKey of orderKeys) if (!heardFrom.has(orderKey)) heardFrom.set(orderKey, nextSequence())
      const isHeard = (one: PaymentAttempt) => isOwn(one) && !one.heardAt && orderKeys.includes(one.order)
      const heard = { isPaid: true, heardAt: Date.now() }
      if (!orderKeys.some(attemptOf)) return
      change(known => known.map(one => (isHeard(one) ? { ...one, ...heard } : one)))
      // Only now does the backend know of the payment. A list that was requested earlier may still offer to pay, or to
      // sign up for an activity that is paid.
      noteStep()
    },
    /**
     * Whether an order's record with this sequence number is out of date: true if it was requested before the app
     * learned that the order is paid or refunded.
     */
    wasHeardSince: (orderKey: string, sequence: number) => (heardFrom.get(orderKey) ?? oldestSequence) > sequence,
    /**
     * Call it after the user was asked about this attempt. Returns the order's paid attempt if the payment became known
     * only after the question was asked; otherwise undefined.
     */
    paidSince: (asked: PaymentAttempt) =>
      asked.isPaid ? undefined : read().find(one => isSameOrder(one, asked) && one.isPaid),
  }
})
