import * as api from '@/api/shopCart'
import { collection, page, people, resource } from '../kit'
import { goods } from './shopGoods'

interface CartLine {
  id: string
  userId: string
  goodsId: string
  buyCount: number
}

const lines = collection<CartLine>('cart', () =>
  [0, 5].map(index => ({ userId: people.lin.id, goodsId: goods.rows[index].id, buyCount: 1 })),
)

resource(api, {
  findCart: ({ me, input }) => page(lines.where({ userId: me.id }), input),
})
