import type { RequestOrder, RequestOrderLine } from '@/api/requestOrder'
import type { EnterpriseInfo } from '@/api/types'
import { codeTable, isCode } from '@/common/codeTable'

export const orderStatus = codeTable({
  [-1]: ['已撤回', '#8799a3'],
  0: ['待审核', '#fbbd08'],
  1: ['待出库', '#3c9cff'],
  2: ['部分出库', '#f37b1d'],
  3: ['已出库', '#5ac725'],
  4: ['审核拒绝', '#e54d42'],
  5: ['出库拒绝', '#e54d42'],
})

/** The status of a single line of an order. `orderStatus` is that of the whole order. */
export const lineStatus = codeTable({ 0: ['待出库', '#3c9cff'], 1: ['部分出库', '#f37b1d'], 2: ['已出库', '#5ac725'] })

const hasStatus =
  (...codes: number[]) =>
  (order?: RequestOrder | null) =>
    isCode(order?.verifyStatus, ...codes)

export const awaitsApproval = hasStatus(0)
export const awaitsIssue = hasStatus(1, 2)
export const isDecided = hasStatus(1, 2, 3, 4, 5)
export const canEdit = hasStatus(-1, 4)

/**
 * Whether the user may approve and issue the order: they need authority in its enterprise, which need not be the
 * current one.
 */
export const mayHandle = (order: Pick<RequestOrder, 'enterpriseId'>, memberships: EnterpriseInfo[]) =>
  memberships.some(({ isAuthority, enterpriseId }) => isCode(isAuthority, 1) && enterpriseId === order.enterpriseId)

type Stock = Pick<RequestOrderLine, 'materialId' | 'warehouseId'>

export const isSameStock = (one: Stock, other: Stock) =>
  one.materialId === other.materialId && one.warehouseId === other.warehouseId

/** The typed quantity, limited to `most` if that is known. */
export const cappedQuantity = (typed: string, most?: number | null) =>
  typed && String(Math.min(Number(typed), Math.max(0, most ?? Infinity)))

type Quantity = number | null | undefined

/**
 * The message that stops the user; false if nothing does. An order cannot be issued if the quantity to be sent
 * (`issued`) is 0 or missing in every line. It cannot be refused if the user has typed 0 in every line (`typed`).
 */
export function issueFault(quantities: { issued: Quantity; typed: Quantity }[], isRefusal: boolean) {
  if (!quantities.length) return '物品出库信息异常'
  return quantities.every(({ issued, typed }) => (isRefusal ? typed === 0 : !Number(issued))) && '物品出库总数不能为0'
}
