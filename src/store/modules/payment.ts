import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { storage } from '@/platform'

/** An order that went to the provider, and of which nobody can say for certain that it was not paid there. */
export interface PaymentTry {
  /** Its kind and number. */
  order: string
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
  const tries = shallowRef<PaymentTry[]>([])
  const read = () => (tries.value = storage.get<PaymentTry[]>(key) ?? [])
  read()

  function change(next: (known: PaymentTry[]) => PaymentTry[]) {
    storage.set(key, next(read()).slice(-keptTries))
    read()
  }
  const isOther = (one: PaymentTry) => (other: PaymentTry) => other.order !== one.order || other.at !== one.at

  /** Before the provider opens. */
  function begin(order: string, fen: number): PaymentTry {
    const started = { order, at: Date.now(), fen, isPaid: false }
    change(known => [...known, started])
    return started
  }
  const confirm = (started: PaymentTry) =>
    change(known => [...known.filter(isOther(started)), { ...started, isPaid: true }])
  /** It was certainly not paid. What an earlier try has left in doubt stays so. */
  const drop = (started: PaymentTry) => change(known => known.filter(isOther(started)))

  /** The try to tell the user of: the last that was confirmed, else the first. */
  const tryOf = (order: string) => {
    const own = tries.value.filter(one => one.order === order)
    return own.findLast(({ isPaid }) => isPaid) ?? own[0]
  }
  return {
    begin,
    confirm,
    drop,
    /** For what the screen shows; it changes with each payment. */
    tryOf,
    /** For a decision, which another tab may have changed. */
    latestTryOf: (order: string) => (read(), tryOf(order)),
    forget: () => change(() => []),
  }
})
