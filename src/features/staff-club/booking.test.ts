import { expect, test } from 'vitest'
import { isCode } from '@/common/codeTable'
import { checkInObstacle, placesLeft, specText } from './booking'

test.each([
  [3, 2, 1],
  ['20', '5', 15],
  [0, 0, 0],
  [2, 3, 0],
])('a slot for %s with %s taken has %s places left', (limit, number, left) => {
  expect(placesLeft({ id: '1', value: '', limit, number })).toBe(left)
})

test.each([
  ['2025-12-31', '预约已过期'],
  ['2026-01-01', ''],
  ['2026-01-01 23:59:00', ''],
  ['2026-01-02', '当前预约还未开始'],
])('checking in a booking of %s on New Year’s Day: "%s"', (applyDate, obstacle) => {
  expect(checkInObstacle({ applyDate }, '2026-01-01')).toBe(obstacle)
})

test('a missing code is not taken for 0', () => {
  expect([0, '0', null, undefined, ''].map(code => isCode(code, 0))).toEqual([true, true, false, false, false])
})

test('the options of an item are read as far as they go', () => {
  const groups = [
    { skuItemInfo: [{ itemName: '衬衫' }] },
    { skuItemInfo: null },
    { skuItemInfo: [{ itemName: '加急' }] },
  ]
  expect([JSON.stringify(groups), '[{', 'null'].map(specText)).toEqual(['衬衫/ 加急', '', ''])
})
