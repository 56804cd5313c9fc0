/*
 * Plays a shopper who taps options and types counts, and checks after each tap which SKU is
 * chosen, which values are greyed and how many can be bought. The tables below vary one field of
 * the same shirt to reach the goods that cannot be bought or read.
 */
import { expect, test } from 'vitest'
import type { GoodsSku } from '@/api/shopGoods'
import { createSkuChoice } from './skuChoice'

const sku = (skuSn: string, quantity: number): GoodsSku => ({
  id: skuSn,
  goodsId: '1',
  skuSn,
  price: '10.00',
  quantity,
  specList: JSON.stringify(skuSn.split('-').map(specValue => ({ specValue }))),
  simpleSpecs: JSON.stringify(skuSn.split('-')),
  mediaList: null,
})
const group = (...values: string[]) => ({ name: '', spec_values: values.map(value => ({ value })) })
/**
 * "red-L" is sold out and no other SKU has an L, so L is greyed from the start. "red-S" is the
 * first in stock and thus the first choice.
 */
const shirt = {
  params: JSON.stringify([group('red', 'blue'), group('S', 'M', 'L')]),
  skuList: [sku('red-L', 0), sku('red-S', 8), sku('blue-M', 3)],
  buyLimit: 5,
  valid: 0,
}

test('every SKU in stock can be chosen; stock and purchase limit cap the count', () => {
  const choice = createSkuChoice(shirt)!
  const state = () => {
    const greyed = choice.groups.flatMap(({ values }) => values.filter(one => !one.isEnabled).map(one => one.value))
    return [choice.sku?.skuSn, greyed.join(), choice.highestCount]
  }
  // Reads the value from `choice.groups` at each tap, since `choose` replaces the groups and their
  // `isEnabled` flags.
  const tap = (index: number, place: number) => {
    choice.choose(index, choice.groups[index].values[place])
    return state()
  }

  expect(state()).toEqual(['red-S', 'L', 5])
  choice.setCount('9')
  // L is greyed, so the tap does nothing: the typed 9 stays and is capped to the purchase limit of
  // 5.
  expect([tap(1, 2), choice.count]).toEqual([['red-S', 'L', 5], 5])
  // There is no blue S, yet blue can be tapped, or else "blue-M" would be out of reach. Without an
  // SKU, the highest count is 1.
  expect([tap(0, 1), choice.count]).toEqual([[undefined, 'L', 1], 1])
  // Red is greyed now, as there is no red M. The limit is the stock of 3, which is below 5.
  expect(tap(1, 1)).toEqual(['blue-M', 'red,L', 3])
  expect(tap(1, 0)).toEqual([undefined, 'L', 1])
  expect(tap(0, 0)).toEqual(['red-S', 'M,L', 5])
  choice.setCount(2)
  // Tapping the value that is already chosen still resets the count to 1.
  expect([tap(0, 0), choice.count]).toEqual([['red-S', 'M,L', 5], 1])
})

// With nothing in stock, `params` is not even parsed, so the broken "{" does no harm. Without
// groups, the selection is empty and finds the first SKU in stock.
test.each([
  [
    'sold out',
    { skuList: [sku('red-S', 0)] },
    { hindrance: '商品已无库存', groups: [], selection: [], sku: undefined },
  ],
  ['without SKUs', { skuList: null, params: '{' }, { hindrance: '商品已无库存' }],
  ['that are no longer sold', { valid: 1 }, { hindrance: '商品已失效' }],
  ['without a limit', { buyLimit: 0 }, { hindrance: '', highestCount: 8 }],
  ['without groups', { params: null }, { sku: { skuSn: 'red-S' } }],
])('for goods %s, the choice tells which SKU and how many can be bought, or why nothing can', (_, change, expected) => {
  expect(createSkuChoice({ ...shirt, ...change })).toMatchObject(expected)
})

// The three cases: broken JSON, JSON that is not a list, and a first SKU whose colour is in no
// group.
test.each([{ params: '[{' }, { params: '{}' }, { skuList: [sku('green-S', 1)] }])(
  'there is no choice for goods whose options cannot be read: %j',
  change => {
    expect(createSkuChoice({ ...shirt, ...change })).toBeUndefined()
  },
)
