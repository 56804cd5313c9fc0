import * as api from '@/api/shopOrder'
import { collection, people, resource } from '../kit'

interface Order {
  id: string
  userId: string
  /** "0" to be paid, "1" to be delivered, "3" on its way, "4" received. */
  orderStatus: string
  isEvaluated: boolean
}

const orders = collection<Order>('shopOrder', () =>
  ['0', '1', '1', '3', '4', '4', '4'].map((orderStatus, index) => ({
    userId: people.lin.id,
    orderStatus,
    isEvaluated: index > 4,
  })),
)

resource(api, {
  statisticsOrderCount: ({ me }) => {
    const count = (orderStatus: string, isEvaluated?: boolean) =>
      orders.where({ userId: me.id, orderStatus, isEvaluated }).length
    return {
      unpaidTotal: count('0'),
      undeliveredTotal: count('1'),
      waitReceivinTotal: count('3'),
      waitingEvaluateTotal: count('4', false),
    }
  },
})
