// @vitest-environment node
import { expect, test } from 'vitest'
import { idOf, people } from './kit'
import './menus/index'
import { priceOrder } from './resources/shopCoupon'
import { heldCoupons } from './resources/shopCouponMember'
import { checkLines, sampleSku } from './resources/shopGoods'

const userId = people.lin.id
/**
 * The expired coupon is stored as held too, so its refusal below must come from its end date.
 */
const give = (name: string) => heldCoupons.add({ userId, couponId: idOf(`shopCoupon/${name}`), state: 'held' })
const [coffee, overNinetyNine, tenth, breakfast, expired] = [
  '咖啡茶饮券',
  '满99减10',
  '全场九折卡',
  '早餐尝鲜券',
  '夏日清凉券',
].map(give)
const line = (goods: number, buyCount = 1) => ({ skuSn: sampleSku(goods), buyCount })
const beansAndTea = [line(0), line(3)]

test('the coupon for the whole order reduces the price that remains after the coupons for single lines', () => {
  const forTea = { id: coffee.id, skuSn: sampleSku(3) }
  // In fen: 6800 + 3990 = 10790. The tea coupon takes off 800, leaving 9990, and nine tenths of
  // that are 8991. The other order would give 9711 - 800 = 8911.
  expect(priceOrder(userId, beansAndTea, [tenth, forTea])).toMatchObject({
    goodsFen: 10790,
    lineReduceFen: [0, 800],
    totalFen: 8991,
  })
})

// The first case costs 68.00 + 35.00 = 103.00, which is above 99; the coffee coupon's 8.00 brings
// it down to 95.00.
test.each([
  ['below its threshold', [line(0), line(10)], [overNinetyNine, coffee], '不满足使用条件'],
  ['for other goods', beansAndTea, [breakfast], '不满足使用条件'],
  ['twice', beansAndTea, [coffee, coffee], '不能叠加'],
  ['beside another for the order', beansAndTea, [tenth, overNinetyNine], '不能叠加'],
  ['after its end', beansAndTea, [expired], '已过期'],
])('refuses a coupon that is used %s', (_, lines, coupons, reason) => {
  expect(() => priceOrder(userId, lines, coupons)).toThrow(reason)
})

test("refuses another person's coupon", () => {
  expect(() => priceOrder(people.chen.id, beansAndTea, [coffee])).toThrow('已使用或已过期')
})

// The limit counts the pieces of one SKU across lines: 3 + 3 exceeds 5, though neither line does.
// Goods 15 have no stock, and goods 16 are withdrawn.
test.each([
  [[line(1, 3), line(1, 3)], '限购5件'],
  [[line(15)], '库存不足'],
  [[line(16)], '已下架'],
  [[line(0, -1)], '数量有误'],
])('refuses to sell %j: %s', (lines, reason) => {
  expect(() => checkLines(lines)).toThrow(reason)
})
