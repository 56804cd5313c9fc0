import { expect, test } from 'vitest'
import type { EnterpriseInfo } from '@/api/types'
import { cappedQuantity, issueFault, mayHandle } from './requisition'

test.each([
  ['12', 5, '5'],
  ['4', -1, '0'],
  ['4', null, '4'],
  ['4', undefined, '4'],
  ['', 5, ''],
])('the typed quantity %j, of at most %s, becomes %j', (typed, most, quantity) => {
  expect(cappedQuantity(typed, most)).toBe(quantity)
})

const nothing = '物品出库总数不能为0'

test.each([
  [[], '物品出库信息异常', '物品出库信息异常'],
  [[0, 0], nothing, nothing],
  [[undefined, null], nothing, false],
  [[0, undefined], nothing, false],
  [[0, 2], false, false],
])(
  'with the typed quantities %j, the message against issuing is %j, and against refusing %j (false: no message)',
  (typedOnes, issuing, refusing) => {
    const quantities = typedOnes.map(typed => ({ typed, issued: typed ?? 0 }))
    expect([issueFault(quantities, false), issueFault(quantities, true)]).toEqual([issuing, refusing])
  },
)

test('an order can be handled only by users with authority in its enterprise', () => {
  const memberships = [
    { enterpriseId: 'plain', isAuthority: 0 },
    { enterpriseId: 'approver', isAuthority: 1 },
  ] as EnterpriseInfo[]
  const handled = ['plain', 'approver', 'foreign'].filter(enterpriseId => mayHandle({ enterpriseId }, memberships))
  expect(handled).toEqual(['approver'])
})
