/*
 * Checks that an order's own total wins over the sum of its goods.
 */
import { expect, test } from 'vitest'
import { mallOrderMicros } from './orderKinds'

const line = { id: '1', goodsId: '1', goodsName: null, simpleSpecs: null, mediaList: null }
const orderItems = [
  { ...line, price: 12.5, buyCount: 2 },
  { ...line, price: '0.1', buyCount: 3 },
]

// Without a total: 12.5 × 2 + 0.1 × 3 = 25.3 yuan. A total of 0 is a real total and does not fall
// back to the goods.
test.each([
  ['20.30', 20_300_000],
  [0, 0],
  [null, 25_300_000],
])('the amount to invoice for an order with the total %s is %i millionths of a yuan', (totalPrice, micros) =>
  expect(mallOrderMicros({ totalPrice, orderItems })).toBe(micros),
)
