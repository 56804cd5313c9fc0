import { defineStore } from 'pinia'
import { computed, shallowReactive, shallowRef } from 'vue'
import { storage } from '@/platform'
import { longAgo, nextMoment } from '@/util/moments'
import { useUserStore } from './user'

/**
 * An order that went to the provider, and whose record has never yet read as paid: money may have gone of which the
 * park has not heard.
 */
export interface PaymentTry {
  /** Its kind and number. */
  order: string
  /** Whoever orders the same anew is asked first. */
  paysFor?: string[]
  /** Nobody else on this phone hears of it. */
  user: string
  at: number
  fen: number
  /** The provider has confirmed it. */
  isPaid: boolean
  /** Its record has read as paid. That ends the note, but for a question that still stands open. */
  heardAt?: number
}

const key = 'PAYMENT_TRIES'
/** Enough for every payment that a backend may still not have heard of. */
const keptTries = 100
const longestQuestion = 24 * 3_600_000

/** Read from the storage and written by merging: another tab may pay, and a phone may end the app meanwhile. */
export const usePaymentStore = defineStore('payment', () => {
  const session = useUserStore()
  const stored = () => storage.get<PaymentTry[]>(key) ?? []
  const noted = shallowRef(stored())
  const isOwn = ({ user }: PaymentTry) => user === session.lastUserId
  const tries = computed(() => noted.value.filter(one => isOwn(one) && !one.heardAt))

  /** When each order first read as paid since its last payment. */
  const paidFrom = shallowReactive(new Map(noted.value.flatMap(({ order, heardAt }) => (heardAt ? [[order, 0]] : []))))
  function read() {
    const known = noted.value
    noted.value = stored()
    for (const { order, heardAt } of noted.value) {
      const isNews = heardAt && !known.some(one => one.order === order && one.heardAt === heardAt)
      if (isNews) paidFrom.set(order, nextMoment())
    }
    return noted.value
  }
  // So that open lists of another tab know of it, too.
  addEventListener('storage', read)

  function change(next: (known: PaymentTry[]) => PaymentTry[]) {
    const isKept = ({ heardAt }: PaymentTry) => !heardAt || Date.now() - heardAt < longestQuestion
    storage.set(key, next(read()).filter(isKept).slice(-keptTries))
    read()
  }
  const isSame = (one: PaymentTry, { order, user }: PaymentTry) => one.order === order && one.user === user
  /** The first of an order is the one to tell the user of. */
  const tryOf = (order: string) => tries.value.find(one => one.order === order)

  return {
    tries,
    /** Just before the provider opens. */
    begin(order: string, fen: number, paysFor?: string[]): PaymentTry {
      const started = { order, paysFor, user: session.lastUserId, at: Date.now(), fen, isPaid: false }
      change(known => [...known.filter(one => !one.heardAt || !isSame(one, started)), started])
      return started
    },
    /** The money has gone; that settles whatever was in doubt before. The record may have been the first to know. */
    confirm: (paid: PaymentTry) =>
      change(known =>
        known.some(one => isSame(one, paid) && !one.heardAt)
          ? [...known.filter(one => !isSame(one, paid)), { ...paid, isPaid: true }]
          : known,
      ),
    /** It was certainly not paid. What an earlier try has left in doubt stays so. */
    drop: (unpaid: PaymentTry) => change(known => known.filter(one => !isSame(one, unpaid) || one.at !== unpaid.at)),
    /** The user orders the same anew all the same, and is not asked about this one again. */
    decide: (former: PaymentTry) =>
      change(known => known.map(one => (isSame(one, former) ? { ...one, paysFor: undefined } : one))),
    /** Their records read as paid, now or once. */
    hear(orders: string[]) {
      for (const order of orders) if (!paidFrom.has(order)) paidFrom.set(order, nextMoment())
      const isHeard = (one: PaymentTry) => isOwn(one) && !one.heardAt && orders.includes(one.order)
      const heard = { isPaid: true, heardAt: Date.now() }
      if (orders.some(tryOf)) change(known => known.map(one => (isHeard(one) ? { ...one, ...heard } : one)))
    },
    /** What the user was asked about, if it has been confirmed since. */
    paidSince: (asked: PaymentTry) => (asked.isPaid ? undefined : read().find(one => isSame(one, asked) && one.isPaid)),
    /** Whether the order has read as paid since that moment. */
    hasReadPaid: (order: string, since: number) => (paidFrom.get(order) ?? longAgo) > since,
    /** For what the screen shows; it changes with each payment. */
    tryOf,
    /** What was last paid for this, for some time also once its record has heard of it. */
    latestFor: (thing: string) => noted.value.filter(one => isOwn(one) && one.paysFor?.includes(thing)).at(-1),
    /** For a decision, which another tab may have changed. */
    latestTryOf: (order: string) => (read(), tryOf(order)),
  }
})
