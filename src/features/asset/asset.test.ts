/*
 * Runs tables of cases through the rules for who may see a scanned asset and for its total price,
 * which must come out as an exact text.
 */
import { expect, test } from 'vitest'
import { managesAsset, totalPrice } from './asset'

/**
 * The two flags are easily swapped: first whether the membership covers the whole enterprise, then
 * whether it is a manager's.
 */
const place = (enterpriseId: string, departmentId: string, isAuthority: number, isManager: number) => ({
  enterpriseId,
  departmentId,
  isAuthority,
  isManager,
})

test.each([
  ['a manager of the whole enterprise', [place('ours', 'sales', 1, 1)], true],
  ['a manager of its department', [place('ours', 'design', 0, 1)], true],
  ['a manager of another department', [place('ours', 'sales', 0, 1)], false],
  ['a manager of another enterprise', [place('theirs', 'design', 1, 1)], false],
  ['a plain member of its department', [place('ours', 'design', 0, 0)], false],
  [
    'a manager of its department who is a plain member of the whole enterprise',
    [place('ours', 'sales', 1, 0), place('ours', 'design', 0, 1)],
    false,
  ],
  ['a stranger', [], false],
])('only managers see a scanned asset; an enterprise-wide role counts first: %s', (_who, memberships, isAdmitted) => {
  expect(managesAsset(memberships, { enterpriseId: 'ours', departmentId: 'design' })).toBe(isAdmitted)
})

// In floating point 0.7 * 3 is 2.0999999999999996, so the second row fails if the price is
// multiplied directly. A null price gives an empty text, not 0.
test.each([
  [12.5, 3, '37.5'],
  [0.7, 3, '2.1'],
  ['0.125', 3, '0.375'],
  ['100', '10', '1000'],
  ['12.', 0, '0'],
  [null, 1, ''],
])('the total price of an asset is exact: %s yuan times %s', (price, amount, total) => {
  expect(totalPrice({ price, amount })).toBe(total)
})
