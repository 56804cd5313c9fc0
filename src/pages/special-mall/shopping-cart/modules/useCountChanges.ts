import { shallowReactive } from 'vue'
import { addCart, type CartItem } from '@/api/shopCart'
import { doWithout, toast } from '@/platform'
import { refusalText } from '@/util/request'

interface Change {
  line: CartItem
  by: 1 | -1
  wanted: number
}

/** There is one cart, also for whoever leaves its page and comes back meanwhile. */
let sending: Promise<boolean> | undefined
let changesMade = 0

/** Answers whether the backend has agreed to all changes. */
export const countsSettled = async () => sending ?? true

/** An answer that was asked for before a change is out of date when it comes: it is asked for again. */
export async function whenSettled<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
  await countsSettled()
  const known = changesMade
  const reply = await ask()
  return known === changesMade ? reply : whenSettled(ask)
}

/**
 * Each tap on a number box is a change of its own. They go out one after the other, and a count moves only when the
 * backend has agreed. A failure ends them all: the user decides anew.
 */
export function useCountChanges(accept: (line: CartItem, buyCount: number) => unknown) {
  const waiting = shallowReactive<Change[]>([])
  const lastOf = ({ skuSn }: CartItem) => waiting.filter(({ line }) => line.skuSn === skuSn).at(-1)
  /** The count that is on its way, from which the next tap goes on. */
  const wantedOf = (line: CartItem) => lastOf(line)?.wanted ?? Number(line.buyCount)

  async function sendAll() {
    try {
      for (let next = waiting[0]; next; next = waiting[0]) {
        await addCart({ skuSn: next.line.skuSn, buyCount: next.by })
        accept(next.line, next.wanted)
        waiting.shift()
      }
      return true
    } catch (error) {
      doWithout(error)
      waiting.length = 0
      toast(refusalText(error, '提交失败，请稍后重试'))
      return false
    } finally {
      sending = undefined
    }
  }

  return {
    isChanging: (line: CartItem) => !!lastOf(line),
    wantedOf,
    change(line: CartItem, by: 1 | -1, most: number) {
      const wanted = wantedOf(line) + by
      if (wanted < 1 || (by > 0 && wanted > most)) return
      waiting.push({ line, by, wanted })
      changesMade += 1
      sending ??= sendAll()
    },
  }
}
