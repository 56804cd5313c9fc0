/*
 * Runs requests for goods from an enterprise's stock, from filing through approval to issue. The
 * verifyStatus of an order drives everything: 0 waits for approval, 1 is approved, 2 partly
 * issued, 3 fully issued, 4 rejected, 5 refused at issue and -1 withdrawn. Filing checks the stock
 * but takes nothing from it; only issuing lowers it. The API calls and the steps at the end share
 * the functions that decide and issue, so both follow the same rules.
 */
import * as approvalApi from '@/api/approvalRecordApi'
import * as api from '@/api/requestOrder'
import { isMobile } from '@/common/checks'
import {
  mentions,
  newId,
  now,
  orNull,
  page,
  recordsEntry,
  refuse,
  requireOwn,
  requireRole,
  resource,
  statusStep,
  steps,
  type Call,
} from '../kit'
import { stock } from './inventoryManager'
import {
  approvals,
  codeOf,
  entryOf,
  lineFrom,
  requisitions,
  unsummed,
  type Line,
  type Order,
} from './requestOrderSamples'

/**
 * receiveQty is the amount requested and qty the amount issued so far: 10 requested and 4 issued
 * leave 6.
 */
const openQty = ({ receiveQty, qty }: Line) => receiveQty - qty
const inStock = ({ stockId }: Line) => stock.get(stockId).availableQty
const awaitsApproval = ({ verifyStatus }: Order) => verifyStatus === 0
/**
 * A partly issued order (2) still accepts further issues.
 */
const awaitsIssue = ({ verifyStatus }: Order) => verifyStatus === 1 || verifyStatus === 2

/**
 * Totals, stock and line status are worked out on each reading and not stored. A line's status is
 * 0 when nothing has been issued, 1 when part has and 2 when nothing is open: 4 of 10 issued gives
 * Math.sign(4), so 1.
 */
const shown = (order: Order): api.RequestOrder => ({
  ...order,
  totalRequestQty: order.detailList.reduce((sum, line) => sum + line.receiveQty, 0),
  totalQty: order.detailList.reduce((sum, line) => sum + line.qty, 0),
  detailList: order.detailList.map(line => ({
    ...line,
    availableQty: inStock(line),
    outWareQty: 0,
    status: openQty(line) ? Math.sign(line.qty) : 2,
  })),
})

/**
 * The fields to store for a request for goods. Refuses incomplete requests, and more goods than the enterprise has in
 * stock.
 */
function written(input: api.NewRequestOrder, enterpriseId: string) {
  const { receiveName, receivePhone, receiveUse, preTime } = input
  if (!receiveName || !isMobile(receivePhone) || !receiveUse || !preTime) refuse('请填写完整的申请信息')
  if (!input.detailList?.length) refuse('请选择申请物资')
  const detailList = input.detailList.map(({ materialId, warehouseId, receiveQty, note }) => {
    // Searches only the stock of the given enterprise, so goods held by another one are refused
    // like unknown ones.
    const held = stock
      .where({ enterpriseId })
      .find(row => row.materialId === materialId && row.warehouseId === warehouseId)
    // Must come before the stock comparison, which reads from held.
    if (!held || !Number.isInteger(receiveQty) || receiveQty < 1) refuse('申请的物资有误')
    if (receiveQty > held.availableQty) refuse(`${held.materialName}库存不足`)
    return lineFrom(held.id, newId(), receiveQty, note || null)
  })
  // Part of the stored fields so that resubmitting clears the earlier decision and sends the order
  // back to approval.
  const waiting = { verifyStatus: 0, verifyTime: null, recordList: null }
  // preTime may come with or without seconds: a 16-character time gets ":00" added, and a
  // 19-character one has the addition cut off again.
  return {
    receiveName,
    receivePhone,
    receiveUse,
    preTime: `${preTime}:00`.slice(0, 19),
    note: input.note || null,
    detailList,
    ...waiting,
  }
}

const ownOrder = ({ me, id }: Call) => requireOwn(me, requisitions.get(id), '只能操作自己的申请')

/**
 * A verifyType of 0 approves and sets status 1; any other value rejects, sets 4 and needs an
 * opinion. The checks come first so that a refused call leaves no approval record behind.
 */
function decide(order: Order, verifyType: number, content: string | null) {
  if (!awaitsApproval(order)) refuse('该申请已处理或已撤回')
  if (verifyType && !content) refuse('请填写审核意见')
  approvals.add({ content, verifyType, recordId: order.id, recordName: order.enterpriseName, recordType: 4 })
  Object.assign(order, { verifyStatus: verifyType ? 4 : 1, verifyTime: now() })
}

/**
 * Issues the given quantities of all lines. If a single one is too high for the order or the stock, refuses and issues
 * nothing.
 */
function issueGoods(order: Order, quantityOf: (line: Line) => number) {
  // Lines with quantity 0 are dropped here, so they neither count as issued nor appear in the
  // record.
  const parts = order.detailList.map(line => ({ line, qty: quantityOf(line) })).filter(({ qty }) => qty)
  if (!parts.length) refuse('物品出库总数不能为0')
  // All lines are checked before the first one is changed. In a single loop, a refusal at the
  // second line would leave the first already issued.
  for (const { line, qty } of parts) {
    if (!Number.isInteger(qty) || qty < 0 || qty > openQty(line)) refuse(`${line.materialName}超出待出库数量`)
    if (qty > inStock(line)) refuse(`${line.materialName}库存不足`)
  }
  for (const { line, qty } of parts) {
    line.qty += qty
    stock.get(line.stockId).availableQty -= qty
  }
  // The title is the key of this issue in recordList. Its running number keeps two issues within
  // the same second apart.
  const title = `第 ${Object.keys(order.recordList ?? {}).length + 1} 次 ${now()}`
  order.recordList = { ...order.recordList, [title]: parts.map(({ line, qty }) => entryOf(line, qty)) }
  // Any quantity still open counts as true, so the order stays at 2 until every line is complete.
  order.verifyStatus = order.detailList.some(openQty) ? 2 : 3
}

resource(api, {
  findPageList: call => {
    const { me, area, input } = call
    const { enterpriseId } = call.member()
    // The phone serves only as a switch: with it the caller gets their own orders, without it
    // those of the whole enterprise, which takes the approver role.
    if (!input.phone) requireRole(call, 'approver', enterpriseId)
    // Several statuses can be asked for at once: "1,2" becomes two values.
    const verifyStatus = input.verifyStatus?.toString().split(',')
    const found = requisitions
      .where({ areaId: area.id, enterpriseId, userId: input.phone && me.id, verifyStatus })
      .filter(row =>
        mentions(input.keyword, row.receiveCode, row.departmentName, row.receiveName, row.receivePhone, row.note),
      )
    return page(found.map(shown), input)
  },
  findById: ({ member, id }) => {
    const order = requisitions.get(id)
    member(order.enterpriseId)
    return shown(order)
  },
  save: ({ me, area, member, input }) => {
    const { enterpriseId, enterpriseName, departmentId, departmentName } = member()
    requisitions.add({
      ...written(input, enterpriseId),
      ...unsummed,
      userId: me.id,
      areaId: area.id,
      enterpriseId,
      enterpriseName,
      departmentId,
      departmentName,
      receiveCode: codeOf(now(), requisitions.rows.length + 1),
      createTime: now(),
    })
  },
  resubmit: call => {
    const order = ownOrder(call)
    // Only withdrawn (-1) and rejected (4) orders can be rewritten. The goods are checked against
    // the stock of the order's own enterprise, whichever one the caller is acting for now.
    if (order.verifyStatus !== -1 && order.verifyStatus !== 4) refuse('该申请当前不能修改')
    Object.assign(order, written(call.input, order.enterpriseId))
  },
  audit: call => {
    const order = ownOrder(call)
    if (!awaitsApproval(order)) refuse('该申请已被处理，不能撤回')
    order.verifyStatus = -1
  },
  outWare: call => {
    const { verifyStatus, detailList } = call.input
    const order = requisitions.get(call.id)
    requireRole(call, 'approver', order.enterpriseId)
    if (!awaitsIssue(order)) refuse('该申请当前不能出库')
    // Status 5 ends the order without touching the stock; what was issued before stays issued.
    // Otherwise a line that the input doesn't mention counts as 0.
    if (verifyStatus === 5) order.verifyStatus = 5
    else issueGoods(order, line => detailList?.find(({ id }) => id === line.id)?.outWareQty ?? 0)
  },
})

resource(approvalApi, {
  save: call => {
    const order = requisitions.get(call.input.recordId)
    // The role is checked in the order's enterprise, and decide then refuses orders that no longer
    // wait for approval.
    requireRole(call, 'approver', order.enterpriseId)
    decide(order, call.input.verifyType, call.input.content)
  },
  findAllList: ({ member, input: { recordId } }) => {
    member(requisitions.get(recordId).enterpriseId)
    return orNull(approvals.where({ recordId }))
  },
})

// Full issue passes openQty as the quantity function, so each line gets exactly what it still
// lacks. If the stock falls short for one line, the whole step is refused.
steps('物资申请', requisitions, order => `${order.receiveName}：${order.receiveUse}`, {
  通过: { when: awaitsApproval, run: order => decide(order, 0, '同意') },
  拒绝: { when: awaitsApproval, ask: '审核意见', run: (order, opinion) => decide(order, 1, opinion) },
  全部出库: { when: awaitsIssue, run: order => issueGoods(order, openQty) },
  拒绝出库: statusStep('verifyStatus', [1, 2], 5),
})

recordsEntry('物资申请记录', 'goods-apply', '/pages/enterprise/goods-apply/records', { for: 'member' })
