import { defineStore } from 'pinia'
import { computed, shallowReactive, shallowRef } from 'vue'
import { storage } from '@/platform'
import { oldestSequence, nextSequence } from '@/util/sequence'
import { useUserStore } from './user'

export type OrderKind =
  'rent' | 'deposit' | 'topUp' | 'booking' | 'mall' | 'activity' | 'voucher' | 'coupon' | 'parking'

export const orderName = (kind: OrderKind, id: string | undefined) => `${kind}:${id ?? ''}`

/**
 * An order went to the provider (WeChat, Alipay): the user may have paid it without the park knowing. Stored on phones
 * in use, so no field may change its name.
 */
export interface PaymentAttempt {
  /** Kind and id of the order, as `orderName` joins them. */
  order: string
  /** What the user gets for it, say a slot. Whoever orders the same anew is asked about this attempt first. */
  paysFor?: string[]
  /** The id of the user who made the attempt: others on the same phone see nothing of it. */
  user: string
  at: number
  fen: number
  /** The provider or the order's record has said so. False while the result is unknown. */
  isPaid: boolean
  /** When the record read as paid, which ended the attempt. Kept for a day: a question about it may still be open. */
  heardAt?: number
}

export const orderIdOf = ({ order }: PaymentAttempt) => order.slice(order.indexOf(':') + 1)

/** The name is older than the word "attempt". Under another one, phones in use would lose their attempts. */
const key = 'PAYMENT_TRIES'
const mostKept = 100
/** Milliseconds for which an ended attempt is kept, see `heardAt`. */
const longestQuestion = 24 * 3_600_000

/** The attempts to pay, read from the storage before each change: another tab may have added some. */
export const usePaymentStore = defineStore('payment', () => {
  const session = useUserStore()
  const stored = () => storage.get<PaymentAttempt[]>(key) ?? []
  const all = shallowRef(stored())
  const isOwn = ({ user }: PaymentAttempt) => user === session.lastUserId
  const attempts = computed(() => all.value.filter(one => isOwn(one) && !one.heardAt))

  /** For each order, the sequence number when its record first read as paid: what was loaded before is out of date. */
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
  // Read the attempts again when another tab has changed them, so that open lists show that, too.
  addEventListener('storage', read)

  function change(next: (known: PaymentAttempt[]) => PaymentAttempt[]) {
    const isKept = ({ heardAt }: PaymentAttempt) => !heardAt || Date.now() - heardAt < longestQuestion
    storage.set(key, next(read()).filter(isKept).slice(-mostKept))
    read()
  }
  const isSameOrder = (one: PaymentAttempt, { order, user }: PaymentAttempt) => one.order === order && one.user === user
  const attemptOf = (order: string) => attempts.value.find(one => one.order === order)

  return {
    /** This user's attempts in doubt: the park has not heard of them. */
    attempts,
    /** The order's oldest attempt in doubt. Reactive, so for what the screen shows. */
    attemptOf,
    /** Like `attemptOf`, but for a decision about money: reads the storage first, since another tab may have paid. */
    readAttemptOf: (order: string) => (read(), attemptOf(order)),
    /** Attempts in doubt of this kind, or only those for the same `things`: paid ones first, then the newest. */
    attemptsFor(kind: OrderKind, things?: string[]) {
      const isWanted = ({ order, paysFor }: PaymentAttempt) =>
        order.startsWith(orderName(kind, '')) && (!things || !!paysFor?.some(thing => things.includes(thing)))
      return attempts.value
        .filter(isWanted)
        .sort((one, other) => Number(other.isPaid) - Number(one.isPaid) || other.at - one.at)
    },
    /** The newest attempt to pay for this thing, for a day also after the park has heard of it. */
    latestFor: (thing: string) => all.value.filter(one => isOwn(one) && one.paysFor?.includes(thing)).at(-1),
    /** Call it just before the provider opens. Earlier attempts of the order stay while in doubt: one may be paid. */
    begin(order: string, fen: number, paysFor?: string[]): PaymentAttempt {
      const begun = { order, paysFor, user: session.lastUserId, at: Date.now(), fen, isPaid: false }
      change(known => [...known.filter(one => !one.heardAt || !isSameOrder(one, begun)), begun])
      return begun
    },
    /**
     * The provider says that this attempt has paid, which settles all others of its order. If none is in doubt any
     * more, the record was faster: nothing changes, or the user would be asked about a payment that the park knows.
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
     * Call it if the user was asked about this attempt and orders the same again all the same. From then on, the
     * question comes only before the attempt's own order is paid.
     */
    askNoMore: (attempt: PaymentAttempt) =>
      change(known => known.map(one => (isSameOrder(one, attempt) ? { ...one, paysFor: undefined } : one))),
    /** Call it with orders whose records read as paid or refunded, and with paid top-ups: it ends their attempts. */
    hear(orders: string[]) {
      for (const order of orders) if (!heardFrom.has(order)) heardFrom.set(order, nextSequence())
      const isHeard = (one: PaymentAttempt) => isOwn(one) && !one.heardAt && orders.includes(one.order)
      const heard = { isPaid: true, heardAt: Date.now() }
      if (orders.some(attemptOf)) change(known => known.map(one => (isHeard(one) ? { ...one, ...heard } : one)))
    },
    /** Whether the order's record has read as paid since that sequence number was given. */
    wasHeardSince: (order: string, sequence: number) => (heardFrom.get(order) ?? oldestSequence) > sequence,
    /** The attempt that the user was asked about, if it turned out to be paid while the question was open. */
    paidSince: (asked: PaymentAttempt) =>
      asked.isPaid ? undefined : read().find(one => isSameOrder(one, asked) && one.isPaid),
  }
})
