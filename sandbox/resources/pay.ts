import type * as api from '@/api/pay'
import { resource, type CallOf } from '../kit'
import { openPayOrder } from '../kit/payments'

resource('/pay', {
  'POST getPayOrderInfo': ({ input, me }: CallOf<typeof api.getPayOrderInfo>) => ({
    orderInfo: openPayOrder(input, me),
  }),
})
