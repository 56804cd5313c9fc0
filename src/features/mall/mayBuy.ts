import { findById4App, type OrderItem } from '@/api/shopOrder'
import { mayOrderAnew } from '@/components/payment/earlierPayment'
import { goodsIds, orderStanding } from './orderRules'

/** If the user may already have paid for the same goods, asks whether to order them again. False: do not order. */
export const mayBuy = (items: OrderItem[]) =>
  mayOrderAnew({
    kind: 'mall',
    things: goodsIds(items),
    standingOf: async id => orderStanding((await findById4App({ modelId: id }, { isBackground: true })).data),
    step: '下单',
    whileUnpaid: '，可在我的订单中查看',
  })
