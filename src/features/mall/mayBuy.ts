import { findById4App, type OrderItem } from '@/api/shopOrder'
import { mayOrderAnew } from '@/components/payment/earlierPayment'
import { goodsIds, orderStanding } from './orderRules'

/**
 * Whether the goods may be ordered. If an earlier order for them may have been paid already, the user is asked first.
 */
export const mayBuy = (items: OrderItem[]) =>
  mayOrderAnew({
    kind: 'mall',
    things: goodsIds(items),
    standingOf: async id => orderStanding((await findById4App({ modelId: id }, { isBackground: true })).data),
    step: '下单',
    whileUnpaid: '，可在我的订单中查看',
  })
