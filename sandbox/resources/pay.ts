import * as api from '@/api/pay'
import { resource } from '../kit'
import { openPayOrder } from '../kit/payments'

resource(api, {
  getPayOrderInfo: ({ input, me }) => ({
    orderInfo: openPayOrder(input, me),
  }),
})
