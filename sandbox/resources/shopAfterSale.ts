/*
 * Runs the after-sale requests of the mall from application to refund. A request starts at status
 * 1; approval leads to 2 if goods must come back, or directly to 7 for a refund only. Returned
 * goods go from 2 through 4 to 7, and the refund ends at 8, while 3, 5 and 6 stand for refused,
 * terminated and cancelled. The buyer's calls and the registered steps change an existing request
 * through move, which also keeps the status on the order in line.
 */
import * as api from '@/api/shopAfterSale'
import { fenText, toFen } from '@/common/money'
import {
  at,
  collection,
  mentions,
  now,
  page,
  people,
  refuse,
  requireOwn,
  resource,
  steps,
  type CallOf,
  type Row,
} from '../kit'
import { isClaimable, orderLabel, ownOrder } from './shopOrder'
import { orders, type Order } from './shopOrderSamples'

interface Request extends Omit<api.MallAfterSale, 'orderItems'> {
  userId: string
  serviceStatus: number
  medias: string | null
}

/**
 * A request starts with these fields empty. They are spread first wherever a request is built, so
 * that later fields can replace the nulls.
 */
const unanswered = {
  actualRefundPrice: null,
  refundTime: null,
  refundNote: null,
  consigneeName: null,
  consigneePhone: null,
  consigneeAddress: null,
  logisticsName: null,
  logisticsNo: null,
  deliverTime: null,
}
const returnAddress = {
  consigneeName: '商城售后组',
  consigneePhone: '0756-86001200',
  consigneeAddress: '云谷园区 1 号楼 B1 层商城仓库',
}
const refundNote = '已退回原支付账户'

/**
 * For each after-sale status: what a buyer in the samples has requested (`serviceType` 1: return and refund, 2: refund
 * only), and why.
 */
const stories: Record<number, [serviceType: number, reason: string, problemDesc: string]> = {
  1: [2, '拍错/多拍/不想要', '同事已经帮我领了一个，麻烦不要发货。'],
  2: [1, '质量问题', '用了一周，滚轮偶尔失灵。'],
  3: [1, '其他', '颜色比图片深一些，已经洗过一次。'],
  4: [1, '质量问题', '伞骨有一根是弯的，收不拢。'],
  5: [1, '质量问题', '收到时玻璃杯口有一道裂纹。'],
  6: [2, '未按约定时间发货', '等了两天还没有发货。'],
  7: [2, '协商一致退款', '吐司送到时被压扁了，客服同意退款。'],
  8: [1, '拍错/多拍/不想要', '和工位的椅子不匹配，包装完好。'],
}

/**
 * The samples are derived from the sample orders, one request for each order with an
 * afterSaleStatus, so the two collections agree from the start.
 */
const requests = collection<Request>('shopAfterSale', () =>
  orders.rows
    .filter(order => order.afterSaleStatus)
    .map(order => {
      const serviceStatus = Number(order.afterSaleStatus)
      // Each non-zero status in the sample orders needs an entry in stories, or this destructuring
      // fails.
      const [serviceType, reason, problemDesc] = stories[serviceStatus]
      // These are the sample statuses in which the parcel has been sent. Status 7 is absent
      // because its story is a refund without a return.
      const isSentBack = [4, 5, 8].includes(serviceStatus)
      // Spreading false adds nothing, so each condition simply leaves the nulls in place. The
      // dates stay in order: for status 8 the parcel leaves at day -32 and the refund follows at
      // day -29.
      return {
        ...unanswered,
        ...((isSentBack || serviceStatus === 2) && returnAddress),
        ...(isSentBack && {
          logisticsName: '云谷速递',
          logisticsNo: `YG73100${serviceStatus}62845`,
          deliverTime: at(-4 * serviceStatus, '18:20'),
        }),
        ...(serviceStatus === 8 && { actualRefundPrice: order.totalPrice, refundTime: at(-29, '10:05'), refundNote }),
        userId: order.userId,
        orderId: order.id,
        serviceStatus,
        serviceType,
        reason,
        problemDesc,
        applyRefundPrice: order.totalPrice,
        memberName: people.lin.name,
        memberPhone: people.lin.phone,
        medias: null,
      }
    }),
)

/** The amount that was paid for an order and not refunded, in fen. */
export const keptFen = ({ id, totalPrice }: Order) =>
  toFen(totalPrice) - toFen(requests.where({ orderId: id, serviceStatus: 8 })[0]?.actualRefundPrice)

/**
 * The order's fields are joined in when a request is read, so they show the order as it is now and
 * are not stored twice.
 */
function shown(request: Request): api.MallAfterSale {
  const { orderItems, totalPrice, orderStatus } = orders.get(request.orderId)
  return { ...request, orderItems, totalPrice, orderStatus }
}

/**
 * Sets the status of a buyer's request for a return or refund. The order takes over the status of its latest request.
 */
function move(request: Request, serviceStatus: number, change: Partial<Request> = {}) {
  // The new status is assigned last, so a status within change cannot win.
  Object.assign(request, change, { serviceStatus })
  // Index 0 is taken as the latest request, so the collection must list new rows first. Moving an
  // older request then leaves the order at the status of the newer one.
  orders.get(request.orderId).afterSaleStatus = requests.where({ orderId: request.orderId })[0].serviceStatus
}

const ownRequest = (user: Row, id: string) => requireOwn(user, requests.find(id), '服务单不存在')

const listOf =
  (serviceStatus?: number[]) =>
  ({ me, input }: CallOf<typeof api.findList>) => {
    const rows = requests.where({ userId: me.id, serviceStatus })
    // The search text is compared with both the request id and the order id.
    return page(rows.filter(({ id, orderId }) => mentions(input.id, id, orderId)).map(shown), input)
  }

resource(api, {
  findList: listOf(),
  findApplyingList: listOf([1, 2, 4, 7]),
  findById4App: ({ me, id }) => shown(ownRequest(me, id)),
  save: ({ me, input }) => {
    const { serviceType, reason, problemDesc } = input
    const order = ownOrder(me, input.orderId)
    const fen = toFen(input.applyRefundPrice)
    if (!isClaimable(order)) refuse('该订单当前不能申请售后')
    if (![1, 2].includes(serviceType) || !reason || !problemDesc) refuse('请填写完整的申请信息')
    if (serviceType === 1 && order.orderStatus === '1') refuse('商品尚未发货，请申请仅退款')
    // The range is negated as a whole so that NaN is refused too, since both comparisons are false
    // for it. Zero and the full price are allowed.
    if (!(fen >= 0 && fen <= toFen(order.totalPrice))) refuse('退款金额不能超过实付金额')
    requests.add({
      ...unanswered,
      userId: me.id,
      orderId: order.id,
      serviceStatus: 1,
      serviceType,
      reason,
      problemDesc,
      applyRefundPrice: fenText(fen),
      memberName: me.realName,
      memberPhone: me.phone,
      medias: input.medias ?? null,
    })
    // The request was added directly and not through move, so the order's status has to be set
    // here.
    order.afterSaleStatus = 1
  },
  refundLogistics: ({ me, input }) => {
    const { logisticsNo, logisticsName, deliverTime } = input
    const request = ownRequest(me, input.id)
    // Status 2 is the only one in which a return address has been given and no parcel is on
    // record.
    if (request.serviceStatus !== 2) refuse('该服务单当前不需要寄回商品')
    if (!logisticsNo || !logisticsName || !deliverTime) refuse('请填写完整的物流信息')
    move(request, 4, { logisticsNo, logisticsName, deliverTime })
  },
  cancel: ({ me, id }) => {
    const request = ownRequest(me, id)
    // Cancelling ends once the parcel is on its way (4). A refused request (3) can still be
    // withdrawn.
    if (![1, 2, 3, 7].includes(request.serviceStatus)) refuse('该服务单当前不能取消')
    move(request, 6)
  },
})

const isAt =
  (...codes: number[]) =>
  (request: Request) =>
    codes.includes(request.serviceStatus)

steps('商城售后', requests, ({ orderId, reason }) => `${orderLabel(orders.get(orderId))}（${reason}）`, {
  通过: {
    when: isAt(1),
    // Only a request with a return (1) needs the address and the wait for a parcel; a refund only
    // goes straight to 7.
    run: request => (request.serviceType === 1 ? move(request, 2, returnAddress) : move(request, 7)),
  },
  拒绝: { when: isAt(1), run: request => move(request, 3) },
  收到退货: { when: isAt(4), run: request => move(request, 7) },
  终止售后: { when: isAt(2, 4), run: request => move(request, 5) },
  退款: {
    when: isAt(7),
    // The refund is the amount asked for, not the order's total. With 50.00 paid and 20.00
    // requested, keptFen then returns 3000.
    run: request => move(request, 8, { actualRefundPrice: request.applyRefundPrice, refundTime: now(), refundNote }),
  },
})
