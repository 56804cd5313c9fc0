import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, vi } from 'vitest'
import type { PayFlowOptions } from '@/components/payment/payFlowOptions'
import { usePayFlow } from '@/components/payment/usePayFlow'
import { inPage } from './inPage'

export interface Sent {
  fen: number
}
type Order = { id: string }

export const till = {
  charged: [] as Sent[],
  /**
   * Stands in for the request that gets the payment order from the backend: the provider's app opens only after it. A
   * test can put a promise here that resolves later.
   */
  fetched: Promise.resolve(),
  /**
   * Ends the payment at the provider: successfully, or with the given failure. Each payment puts its own function here.
   */
  end: (_failure?: Error) => {},
}

export async function settle(failure?: Error) {
  await flushPromises()
  till.end(failure)
  await flushPromises()
}

/**
 * Opens a page that takes money. Each call acts like a new start of the app or another tab: only the storage is shared.
 */
export async function openPayPage(options: Partial<PayFlowOptions<Order, Sent>> = {}) {
  const [paid, closed] = [vi.fn(), vi.fn()]
  let payment!: ReturnType<typeof usePayFlow<Sent, Order>>
  await inPage(() => {
    payment = usePayFlow<Sent, Order>({
      kind: 'mall',
      order: () => ({ fen: 1990 }),
      shownFen: () => 1990,
      fenOf: ({ fen }) => fen,
      charge: async (order, _provider, beforeOpening) => {
        await till.fetched
        beforeOpening()
        till.charged.push(order)
        return new Promise<void>((resolve, reject) => (till.end = failure => (failure ? reject(failure) : resolve())))
      },
      standing: async () => 'unpaid',
      paysFor: null,
      paid,
      closed,
      ...options,
    })
  })
  return { payment, paid, closed }
}

/** Lets each test begin at 14:05, with nothing charged and an empty storage. */
export function usePayPages() {
  enableAutoUnmount(afterEach)
  beforeEach(() => {
    localStorage.clear()
    till.charged.length = 0
    till.fetched = Promise.resolve()
    vi.useFakeTimers({ now: new Date(2026, 0, 5, 14, 5), toFake: ['Date', 'setTimeout'] })
  })
  afterEach(() => void vi.useRealTimers())
}
