/*
 * Answers the pay API by opening a pay order for the caller's input.
 */
import * as api from '@/api/pay'
import { openPayOrder, resource } from '../kit'

resource(api, {
  getPayOrderInfo: ({ input, me }) => ({
    orderInfo: openPayOrder(input, me),
  }),
})
