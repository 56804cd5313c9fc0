import { defineStore } from 'pinia'
import * as shopCart from '@/api/shopCart'
import * as shopOrder from '@/api/shopOrder'
import type { MenuNode } from '@/api/types'
import { withoutToast } from '@/util/request'
import { MALL_ORDER_NUM, MALL_SHOPPING_CART_NUM } from '../cache'
import { keptRef } from '../keptRef'
import { sameUser } from '../sameUser'

const countOf: Record<string, keyof shopOrder.OrderCounts> = {
  special_mall_pendingPayment: 'unpaidTotal',
  special_mall_delivered: 'undeliveredTotal',
  special_mall_waitSigned: 'waitReceivinTotal',
  special_mall_evaluation: 'waitingEvaluateTotal',
}

export const useMallStore = defineStore('mall', () => {
  /** How many different articles the cart holds; several pieces of the same article count once. */
  const shoppingNum = keptRef(MALL_SHOPPING_CART_NUM, 0)
  /** The menu's entries for orders, such as 待付款, with the number of orders as `mallNum` if it is known. */
  const mallOrder = keptRef<MenuNode[]>(MALL_ORDER_NUM, [])

  /** Loads `shoppingNum`. Also rejects if the cart is empty. */
  async function getShopingNum() {
    const isWanted = sameUser()
    const answer = await shopCart.findCart(undefined, withoutToast).catch(failure => {
      // If the backend refuses with a `code`, count the cart as empty. After any other failure, such as a lost answer,
      // keep the last number.
      if (failure?.code !== undefined && isWanted()) shoppingNum.value = 0
      throw failure
    })
    const count = Number(answer.data?.total ?? 0)
    if (isWanted()) shoppingNum.value = count
    if (!count) throw answer
    return answer
  }

  async function getMallOrderNum(node: Pick<MenuNode, 'children'>) {
    const entries = node.children ?? []
    if (!entries.length) {
      mallOrder.value = []
      return undefined
    }
    const isWanted = sameUser()
    const answer = await shopOrder.statisticsOrderCount(undefined, withoutToast).catch(failure => {
      if (failure?.code === undefined && isWanted()) mallOrder.value = entries
      throw failure
    })
    if (!isWanted()) return answer
    mallOrder.value = entries.map(entry => {
      const count = countOf[entry.menuCode]
      return count ? { ...entry, mallNum: answer.data[count] } : entry
    })
    return answer
  }

  return { shoppingNum, mallOrder, getShopingNum, getMallOrderNum }
})
