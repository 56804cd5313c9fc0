/*
 * Checks the limits of a refund and which order states allow a return.
 */
import { expect, test } from 'vitest'
import { isRefundable, mayReturnGoods } from './afterSaleRules'

test('a refund can be any amount from 0 to what was paid', () => {
  // `Number` reads "1e1" as 10, which is within the limit, so only the `toFen` check refuses it.
  const amounts = ['0', '9.9', '20.50', '20.51', '100', '-1', '.', '1e1', '五']
  expect(amounts.filter(amount => isRefundable(amount, '20.50'))).toEqual(['0', '9.9', '20.50'])
})

test('goods can be returned only after they were shipped', () => {
  expect(['1', '3', undefined].map(orderStatus => mayReturnGoods({ orderStatus }))).toEqual([false, true, true])
})
