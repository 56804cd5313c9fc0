/*
 * Keeps each user's cart as lines of a SKU and a count, and looks up price, stock and names in the
 * goods whenever the cart is shown. Adding changes the count of an existing line or creates one,
 * so a SKU has one line per user. Removal goes by SKU and shares leaveCart with other modules.
 */
import * as api from '@/api/shopCart'
import { collection, page, people, refuse, resource } from '../kit'
import { checkLines, findSku, sampleSku, skuLine, type Pieces } from './shopGoods'

interface CartLine extends Pieces {
  id: string
  userId: string
}

const lines = collection<CartLine>('cart', () =>
  [
    { skuSn: sampleSku(0), buyCount: 1 },
    { skuSn: sampleSku(5, 2), buyCount: 2 },
    { skuSn: sampleSku(7), buyCount: 1 },
    { skuSn: sampleSku(16), buyCount: 1 },
  ].map(line => ({ ...line, userId: people.lin.id })),
)

export function leaveCart(userId: string, skuSns: readonly string[]) {
  // SKUs that are not in the cart are passed over without an error.
  for (const { id, skuSn } of lines.where({ userId })) if (skuSns.includes(skuSn)) lines.remove(id)
}

function toItem({ id, skuSn, buyCount }: CartLine): api.CartItem {
  const { goods, sku } = findSku(skuSn)
  // A SKU without stock is shown with valid 1, the same value as withdrawn goods.
  return { ...skuLine(skuSn), id, buyCount, quantity: sku.quantity, valid: sku.quantity ? goods.valid : 1 }
}

resource(api, {
  findCart: ({ me, input }) => page(lines.where({ userId: me.id }).map(toItem), input),
  addCart: ({ me, input: { skuSn, buyCount: change } }) => {
    const { goods } = findSku(skuSn)
    // The other SKUs of the same goods are needed because buyLimit counts all pieces of the goods
    // together.
    const ofGoods = lines.where({ userId: me.id }).filter(one => findSku(one.skuSn).goods === goods)
    const line = ofGoods.find(one => one.skuSn === skuSn)
    // The given buyCount is a change, not a total: with 3 in the cart, -1 leaves 2, while -3 gives
    // 0 and is refused. Lines are removed through deleteCart.
    const buyCount = (line?.buyCount ?? 0) + change
    if (!Number.isInteger(change) || buyCount < 1) refuse('购买数量有误')
    // Check the stock and the `buyLimit` only if the user adds pieces. Taking pieces out of the cart must work even if
    // the stock has fallen below the count in the cart.
    if (change > 0) checkLines([{ skuSn, buyCount }, ...ofGoods.filter(one => one !== line && goods.buyLimit)])
    if (line) line.buyCount = buyCount
    else lines.add({ userId: me.id, skuSn, buyCount })
  },
  deleteCart: ({ me, input }) => {
    if (!Array.isArray(input) || !input.length) refuse('请选择商品')
    leaveCart(me.id, input)
  },
})
