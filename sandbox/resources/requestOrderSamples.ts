/*
 * Builds sample goods requests and the approval records that go with them. A table of tuples is
 * expanded once per main area into full orders: every line is joined with its stock entry, and
 * lines that have an issued quantity also form the order's issue record. The approvals are then
 * derived from the finished orders, going back to the same table by position for the opinion, so
 * the two collections depend on one row order. The small builders for lines, entries and codes are
 * exported, so that orders made elsewhere can get the same shape.
 */
import type { ApprovalRecord } from '@/api/approvalRecordApi'
import type { RequestOrder, RequestOrderLine } from '@/api/requestOrder'
import { at, collection, enterprises, idOf, mainAreas, serialNumber, staff, type StaffName } from '../kit'
import { stock } from './inventoryManager'

/**
 * On a line, receiveQty is what was asked for and qty what has been issued so far; stockId ties it
 * to the stock entry.
 */
export type Line = RequestOrderLine & { stockId: string; qty: number }
export type Order = Omit<RequestOrder, 'detailList'> & { userId: string; detailList: Line[] }

/**
 * A line without a third value has had nothing issued. A missing opinion means that no decision
 * has been made, while an empty one still counts as a decision: the battery order has '' and so
 * gets a verifyTime, but a null content in its approval.
 */
type Sample = [
  who: StaffName,
  status: number,
  use: string,
  lines: [name: string, asked: number, issued?: number][],
  opinion?: string,
]

const samples: Sample[] = [
  [
    'chen',
    1,
    '新同事入职，配齐工位用品',
    [
      ['无线鼠标', 2],
      ['会议记录本', 5],
    ],
    '同意，请到行政仓库领取',
  ],
  [
    'chen',
    0,
    '版本评审会打印材料',
    [
      ['A4 复印纸', 4],
      ['回形针', 1],
    ],
  ],
  [
    'lin',
    0,
    '用户访谈记录',
    [
      ['会议记录本', 6],
      ['中性笔', 2],
    ],
  ],
  ['lin', 1, '客户来访接待', [['接待用绿茶', 2]], '同意'],
  [
    'lin',
    2,
    '季度规划工作坊',
    [
      ['文件夹', 20, 12],
      ['中性笔', 3, 3],
    ],
    '同意，可分批领取',
  ],
  ['lin', 4, '更换部门键盘', [['机械键盘', 4]], '数量偏多，请按实际损坏的数量申请'],
  ['chen', 3, '测试设备更换电池', [['五号电池', 6, 6]], ''],
  ['lin', -1, '整理合同档案', [['档案袋', 50]]],
  ['lin', 3, '茶水间补充', [['抽纸', 4, 4]], '同意'],
  ['lin', 5, '前台打印机更换硒鼓', [['打印机硒鼓', 1]], '同意'],
]

/**
 * The stock fields are spread first, so that the line's own id, note and qty win over stock fields
 * of the same name.
 */
export const lineFrom = (stockId: string, id: string, receiveQty: number, note: string | null, qty = 0): Line => ({
  ...stock.get(stockId),
  stockId,
  id,
  receiveQty,
  note,
  qty,
})
export const entryOf = ({ warehouseName, materialName, unit }: Line, qty: number) => ({
  warehouseName,
  materialName,
  qty,
  unit,
})
export const codeOf = (time: string, count: number) => serialNumber('LY', time, count)
export const unsummed = { totalItems: 0, totalRequestQty: null, totalQty: null }

export const requisitions = collection<Order>('requisition', () =>
  mainAreas.flatMap((areaId, round) =>
    samples.map(([who, verifyStatus, receiveUse, lines, opinion], index) => {
      // Numbers the orders across areas, so that ids and codes do not repeat: with ten samples,
      // index 3 in the second area gives 13.
      const count = round * samples.length + index
      // Spaces the orders two days apart, going back from yesterday: index 3 gives -7.
      const days = -1 - index * 2
      const detailList = lines.map(([name, asked, issued]) =>
        lineFrom(
          idOf(`stock/${enterprises.yungu.id}/${name}`),
          idOf(`goods-apply/${count}/${name}`),
          asked,
          name === '中性笔' ? '黑色优先' : null,
          issued,
        ),
      )
      // Lines with a qty of 0 are dropped. The workshop order yields entries of 12 and 3; an order
      // with none left gets a null recordList below.
      const issued = detailList.filter(({ qty }) => qty).map(line => entryOf(line, line.qty))
      // Orders with status 0 or 1 get a preTime one day ahead, so it is still to come; the others
      // get the day after their creation.
      return {
        ...unsummed,
        id: idOf(`goods-apply/${count}`),
        userId: staff[who].id,
        areaId,
        enterpriseId: enterprises.yungu.id,
        enterpriseName: enterprises.yungu.name,
        departmentId: null,
        departmentName: staff[who].department,
        receiveCode: codeOf(at(days, '09:40'), count + 1),
        receiveName: staff[who].name,
        receivePhone: staff[who].phone,
        receiveUse,
        note: index % 3 ? null : '到货后请电话联系',
        createTime: at(days, '09:40'),
        preTime: at(verifyStatus === 0 || verifyStatus === 1 ? 1 : days + 1, '14:00'),
        verifyStatus,
        verifyTime: opinion === undefined ? null : at(days, '11:15'),
        detailList,
        recordList: issued.length ? { [`第 1 次 ${at(days + 1, '14:10')}`]: issued } : null,
      }
    }),
  ),
)

export const approvals = collection<ApprovalRecord & { id: string }>('approvalRecord', () =>
  requisitions.rows.flatMap(({ id, enterpriseName, verifyStatus, verifyTime }, index) => {
    // Orders are laid out in whole rounds of samples, so the remainder leads back to the right
    // one: order 13 belongs to sample 3. This holds only while the rows keep the order in which
    // they were built.
    const content = samples[index % samples.length][4] || null
    const verifyType = verifyStatus === 4 ? 1 : 0
    // An order without a verifyTime yields an empty array, which flatMap drops, so undecided
    // orders have no approval record.
    return verifyTime ? { content, verifyType, recordId: id, recordName: enterpriseName, recordType: 4 } : []
  }),
)
