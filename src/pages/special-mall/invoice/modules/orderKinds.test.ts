import { expect, test } from 'vitest'
import { mallOrderFen } from './orderKinds'

const line = { id: '1', goodsId: '1', goodsName: null, simpleSpecs: null, mediaList: null }
const orderItems = [
  { ...line, price: 12.5, buyCount: 2 },
  { ...line, price: '0.1', buyCount: 3 },
]

test.each([
  ['20.30', 2030],
  [0, 0],
  [null, 2530],
])('an order with the total %s is invoiced over %i fen, never over more than was paid', (totalPrice, fen) =>
  expect(mallOrderFen({ totalPrice, orderItems })).toBe(fen),
)
