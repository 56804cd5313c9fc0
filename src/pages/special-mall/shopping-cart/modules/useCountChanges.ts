import { shallowReactive } from 'vue'
import { addCart, type CartItem } from '@/api/shopCart'
import { doWithout, toast } from '@/platform'
import { noteStep } from '@/util/lastStep'
import { inBackground, isInBackground, refusalText } from '@/util/request'

interface Change {
  line: CartItem
  by: 1 | -1
  wanted: number
}

/**
 * Resolves to true when all changed counts are saved, or to false if one failed; undefined while none is being sent. It
 * outlives the page: if the user reopens the cart, the cart loads only after the earlier changes are saved.
 */
let sending: Promise<boolean> | undefined
let changesMade = 0

/** Waits until all changed counts are saved; false if one of them failed. */
export const countsSettled = async () => sending ?? true

/**
 * Calls `ask` after all changed counts are saved, and again if one changed meanwhile: the answer is then out of date.
 */
export async function whenSettled<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
  const isQuiet = isInBackground()
  await countsSettled()
  const known = changesMade
  const reply = await inBackground(ask, isQuiet)
  return known === changesMade ? reply : inBackground(() => whenSettled(ask), isQuiet)
}

/**
 * Sends each tap on a number box as a change of the count by 1, in the order of the taps. The shown count changes only
 * when the backend has accepted the tap. If a request fails, the taps that are still waiting are dropped.
 */
export function useCountChanges(accept: (line: CartItem, buyCount: number) => unknown) {
  const waiting = shallowReactive<Change[]>([])
  const lastOf = ({ skuSn }: CartItem) => waiting.filter(({ line }) => line.skuSn === skuSn).at(-1)
  /** The count once all waiting changes are accepted. The next tap adds 1 to it or takes 1 off. */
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
      // Let the cart load again: after a lost answer, the count may have changed all the same.
      noteStep()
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
