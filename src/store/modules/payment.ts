import { defineStore } from 'pinia'
import { keptRef } from '../keptRef'

type Standing = 'paid' | 'unknown'

/** Enough for every payment that a backend may still not have heard of. */
const keptOrders = 100

/**
 * The orders whose money has gone, or may have, whatever their records say so far: the backend may hear of a payment
 * late. Each is known by its type and number.
 */
export const usePaymentStore = defineStore('payment', () => {
  const standings = keptRef<[order: string, standing: Standing][]>('PAID_ORDERS', [])

  const standingOf = (order: string) => standings.value.find(([known]) => known === order)?.[1]
  function note(order: string, standing: Standing) {
    const others = standings.value.filter(([known]) => known !== order)
    standings.value = [...others, [order, standing] as [string, Standing]].slice(-keptOrders)
  }
  return { standings, standingOf, note }
})
