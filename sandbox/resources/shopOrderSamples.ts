import type * as api from '@/api/shopOrder'
import { fenText, toFen } from '@/common/money'
import { collection, idOf, minutesAgo, people } from '../kit'
import { sampleSku, skuLine } from './shopGoods'

export type Line = api.MallOrderItem & api.OrderItem

export interface Order extends api.MallOrder {
  userId: string
  orderItems: Line[]
  note: string | null
  couponIds: string[]
  /**
   * True if cancelling this order gives nothing back: its goods and coupons have been given back already, or it is a
   * sample order, which has taken none.
   */
  isReleased: boolean
  /** The buyer has deleted the order from the list. */
  isRemoved: boolean
}

const hour = 60
const day = 24 * hour

interface Sample {
  status: string
  minutes: number
  /** The index of the goods in `sampleGoods`, and the number of pieces. */
  lines: [goods: number, count: number][]
  off?: string
  afterSale?: number
  isReviewed?: boolean
}

const samples: Sample[] = [
  { status: '0', minutes: 10, lines: [[3, 2]] },
  { status: '0', minutes: 31, lines: [[11, 1]] },
  {
    status: '1',
    minutes: 5 * hour,
    lines: [
      [1, 2],
      [2, 1],
    ],
    off: '0.50',
  },
  { status: '1', minutes: day, lines: [[7, 1]], afterSale: 1 },
  {
    status: '3',
    minutes: 3 * day + 9.5 * hour,
    lines: [
      [9, 1],
      [5, 2],
    ],
    off: '12.00',
  },
  { status: '4', minutes: 6 * day, lines: [[10, 1]] },
  { status: '5', minutes: 8 * day, lines: [[12, 1]] },
  {
    status: '4',
    minutes: 12 * day,
    lines: [
      [0, 1],
      [4, 2],
    ],
    off: '10.00',
    isReviewed: true,
  },
  { status: '4', minutes: 14 * day, lines: [[8, 1]], afterSale: 2, isReviewed: true },
  { status: '4', minutes: 17 * day, lines: [[13, 1]], afterSale: 3, isReviewed: true },
  { status: '4', minutes: 20 * day, lines: [[11, 1]], afterSale: 4, isReviewed: true },
  { status: '4', minutes: 24 * day, lines: [[2, 2]], afterSale: 7, isReviewed: true },
  { status: '4', minutes: 31 * day, lines: [[12, 1]], afterSale: 5 },
  { status: '4', minutes: 38 * day, lines: [[5, 1]], afterSale: 6, isReviewed: true },
  { status: '4', minutes: 45 * day, lines: [[6, 1]], afterSale: 8 },
]

export const orders = collection<Order>('shopOrder', () =>
  samples.map(({ status, minutes, lines, off = '0.00', afterSale = null, isReviewed }, index) => {
    const orderItems = lines.map(([goods, buyCount]) => ({
      ...skuLine(sampleSku(goods)),
      id: idOf(`shopOrder/${index}/${goods}`),
      buyCount,
      evaluateStatus: isReviewed ? 1 : null,
    }))
    const goodsFen = orderItems.reduce((sum, { price, buyCount }) => sum + toFen(price) * buyCount, 0)
    return {
      userId: people.lin.id,
      orderStatus: status,
      afterSaleStatus: afterSale,
      orderItems,
      goodsPrice: fenText(goodsFen),
      reducePrice: off,
      totalPrice: fenText(goodsFen - toFen(off)),
      createTime: minutesAgo(minutes),
      payTime: '134'.includes(status) ? minutesAgo(minutes - 1) : null,
      logisticsTime: '34'.includes(status) ? minutesAgo(minutes - 4 * hour) : null,
      consigneeName: people.lin.name,
      consigneeMobile: people.lin.phone,
      consigneeAddress: '广东省/珠海市/香洲区',
      consigneeDetail: '云谷园区 3 号楼 12 层 1206',
      note: null,
      couponIds: [],
      // Sample orders have taken nothing from the stock, so nothing may be given back for them.
      isReleased: true,
      isRemoved: false,
    }
  }),
)
