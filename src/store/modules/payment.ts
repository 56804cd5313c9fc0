import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { storage } from '@/platform'
import { useUserStore } from './user'

/** An order that went to the provider, and of which nobody can say for certain that it was not paid there. */
export interface PaymentTry {
  /** Its kind and number. */
  order: string
  /** Nobody else on this phone hears of it. */
  user: string
  at: number
  fen: number
  /** The provider has confirmed it, whatever the record says so far: the backend may hear of it late. */
  isPaid: boolean
}

const key = 'PAYMENT_TRIES'
/** Enough for every payment that a backend may still not have heard of. */
const keptTries = 100

/** Read from the storage and written by merging: another tab may pay, and a phone may end the app meanwhile. */
export const usePaymentStore = defineStore('payment', () => {
  const session = useUserStore()
  const noted = shallowRef<PaymentTry[]>([])
  const tries = computed(() => noted.value.filter(({ user }) => user === session.lastUserId))
  const read = () => (noted.value = storage.get<PaymentTry[]>(key) ?? [])
  read()
  // So that open lists of another tab know of it, too.
  addEventListener('storage', read)

  function change(next: (known: PaymentTry[]) => PaymentTry[]) {
    storage.set(key, next(read()).slice(-keptTries))
    read()
  }
  const isSame = (one: PaymentTry, { order, user }: PaymentTry) => one.order === order && one.user === user
  /** The first of an order is the one to tell the user of. */
  const tryOf = (order: string) => tries.value.find(one => one.order === order)

  return {
    tries,
    /** Before the provider opens. */
    begin(order: string, fen: number): PaymentTry {
      const started = { order, user: session.lastUserId, at: Date.now(), fen, isPaid: false }
      change(known => [...known, started])
      return started
    },
    /** The money has gone; that settles whatever was in doubt before. */
    confirm: (paid: PaymentTry) =>
      change(known => [...known.filter(one => !isSame(one, paid)), { ...paid, isPaid: true }]),
    /** It was certainly not paid. What an earlier try has left in doubt stays so. */
    drop: (unpaid: PaymentTry) => change(known => known.filter(one => !isSame(one, unpaid) || one.at !== unpaid.at)),
    /** For what the screen shows; it changes with each payment. */
    tryOf,
    /** For a decision, which another tab may have changed. */
    latestTryOf: (order: string) => (read(), tryOf(order)),
    forget: (paid: PaymentTry) => change(known => known.filter(one => !isSame(one, paid))),
  }
})
