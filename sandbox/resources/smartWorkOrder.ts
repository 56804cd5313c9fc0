/*
 * Handles work orders from filing to rating, on top of the shared `orders` collection. A new order
 * is checked, given its defaults by `filed` and stored. The operator's steps then carry it from
 * status to status through `move`, and its owner can rate it once it is finished. The categories
 * that a repair can be filed under are served from a fixed tree.
 */
import * as api from '@/api/smartWorkOrder'
import * as typeApi from '@/api/workOrderType'
import { attached, idOf, now, orNull, page, recordsEntry, refuse, requireOwn, resource, steps, type Call } from '../kit'
import { placeNames } from './building'
import { filed, incident, move, orders, type Move, type Order } from './smartWorkOrderSamples'

/**
 * `turnDown` sets status 4 and `finish` sets 5. An order on hold (6) therefore still counts as
 * open.
 */
const isOpen = ({ processStatus }: Order) => processStatus !== 4 && processStatus !== 5

const ownOrder = ({ me, id }: Call) => requireOwn(me, orders.get(id), '只能查看自己的工单')

function repairFields({ buildingId, floorId, zoomId, recordDetailUrl }: api.RepairDraft) {
  // `placeNames` returns the room as `roomName`, but an order keeps it as `zoomName`. Only the
  // building is required; the floor and the room are not checked.
  const { roomName, ...names } = placeNames(buildingId, floorId, zoomId)
  if (!names.buildingName) refuse('请选择场所')
  return { ...names, zoomName: roomName, recordDetailUrl }
}

resource(api, {
  addOrder: ({ me, member, input }) => {
    const { workOrderName, enterpriseName, mobile, remark, expectTime } = input
    const contacts = member().realName
    if (!workOrderName) refuse('请填写标题')
    // The presence of the `orderType` key decides the kind, not its value. Repairs come without it
    // and get type 0 from the defaults in `filed`.
    const isIncident = 'orderType' in input
    // A repeat is the same title and remark from the same person while the earlier order is open.
    // Once that one is finished or turned down, the incident can be filed again.
    if (isIncident && orders.where({ userId: me.id, workOrderName, remark }).some(isOpen)) refuse('重复提交')
    const fields = {
      userId: me.id,
      workOrderName,
      enterpriseName,
      contacts,
      mobile,
      expectTime,
      remark: remark || null,
    }
    const ofKind = isIncident ? incident(input.reportReason) : repairFields(input)
    // The serial number follows from the number of stored orders: after the 11 samples, the first
    // new order gets 12.
    orders.add(filed(now(), orders.rows.length + 1, { ...fields, ...ofKind }))
  },
  list: ({ me, input }) => {
    // A value such as "1,2" becomes ['1', '2'], so one request can ask for several statuses.
    const processStatus = input.processStatus ? input.processStatus.split(',') : ''
    return page(orders.where({ userId: me.id, orderType: input.orderType, processStatus }), input)
  },
  getOrderInfo: ownOrder,
  evaluateOrder: call => {
    const order = ownOrder(call)
    const { score = 0, evaluate } = call.input
    if (order.processStatus !== 5) refuse('工单未完成不能评分')
    // `filed` starts each order with a score of -1, meaning not rated. A score of 0 is a real
    // rating and also rules out a second one.
    if (order.score !== -1) refuse('该工单已经评价过了')
    if (![0, 1, 2, 3, 4, 5].includes(score)) refuse('评分不正确')
    Object.assign(order, { score, evaluate: evaluate || null })
  },
})

/**
 * The id depends on the name alone, so two categories with the same name would share an id, even
 * under different parents.
 */
const type = (name: string, ...below: (string | typeApi.WorkOrderType)[]): typeApi.WorkOrderType => ({
  id: idOf(`work-order-type/${name}`),
  name,
  children: orNull(below.map(one => (typeof one === 'string' ? type(one) : one))),
})

resource(typeApi, {
  list: () => [
    type('水电', type('照明', '灯具不亮', '灯具闪烁'), type('给排水', '漏水', '下水堵塞'), '插座断电'),
    type('空调通风', '不制冷', '不制热', '噪音异响'),
    type('门窗', '门锁', '窗户', '门禁'),
    type('墙面地面', '墙面开裂', '地砖破损'),
    type('消防设施', '灭火器', '应急照明'),
    type('其他'),
  ],
})

const step = (name: Move, from: number[], text?: { ask: string; field: 'note' | 'hangUpReason' | 'revokeReason' }) => ({
  when: ({ processStatus }: Order) => from.some(status => status === processStatus),
  ask: text?.ask,
  // The move comes first, then the typed text goes into the field named in `text`: hanging up an
  // order in status 9 sets status 6 and fills `hangUpReason`.
  run: (order: Order, typed: string) => {
    move(order, name)
    if (text) order[text.field] = typed
    if (name === 'finish') order.finishUrl = attached('hammer-and-wrench')
  },
})

// The longest direct way is 0, 1, 2, 9, 5. Accepting also starts from 6, which is how an order on
// hold resumes, and finishing does not require an arrival.
steps('报事报修', orders, order => `${order.contacts}${order.orderType ? '报事' : '报修'}：${order.workOrderName}`, {
  派单: step('dispatch', [0]),
  接单: step('accept', [1, 6]),
  到场打卡: step('arrive', [2]),
  挂单: step('hangUp', [1, 2, 9], { ask: '挂单原因', field: 'hangUpReason' }),
  拒单: step('turnDown', [0, 1], { ask: '拒单原因', field: 'revokeReason' }),
  完成: step('finish', [1, 2, 6, 9], { ask: '完成说明', field: 'note' }),
})

recordsEntry('报修记录', 'repair', '/pages/service/repair-report/records')
recordsEntry('报事记录', 'report', '/pages/service/normal-report/records')
