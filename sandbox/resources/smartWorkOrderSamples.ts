/*
 * Defines the status changes of a work order and builds the sample orders by replaying them.
 * `filed` makes a complete order in its first status, and `move` applies one change and extends
 * the history. The collection sends each sample through the same two functions that serve orders
 * filed later, so a sample's status, status name and history agree.
 */
import { addMinutes } from 'date-fns'
import type * as api from '@/api/smartWorkOrder'
import { readTime, timeText } from '@/common/dates'
import { at, attached, collection, enterprises, now, people, picturePath, serialNumber, videoPath } from '../kit'

export type Order = api.WorkOrder & { userId: string }
/**
 * An order has no id until the collection holds it, so the functions that prepare or change one
 * work without it.
 */
type Filed = Omit<Order, 'id'>

/**
 * Gives a video in the form of an attachment list: JSON text with one entry, whose thumbnail is a
 * picture of the subject.
 */
const filmed = (film: string, subject: string) =>
  JSON.stringify([{ normalUrl: videoPath(film), fileType: 'video', thumbUrl: picturePath(subject) }])

/**
 * What can happen to a work order: the status that the order then gets, the name of that status, and the text in the
 * order's history.
 */
const moves = {
  dispatch: [1, '待处理', '已派单'],
  accept: [2, '处理中', '已接单'],
  arrive: [9, '已打卡', '到场打卡'],
  hangUp: [6, '挂单', '挂单'],
  turnDown: [4, '拒单', '拒单'],
  finish: [5, '已完成', '已完成'],
} as const
export type Move = keyof typeof moves

/**
 * Changes the given order in place. It does not check whether the move fits the current status;
 * for the operator's steps, their `when` condition does that beforehand. Samples pass their own
 * time, other callers get the present one.
 */
export function move(order: Filed, name: Move, createTime = now()) {
  const [processStatus, statusName, taskTypeName] = moves[name]
  // Builds a new list rather than adding to the old one, and starts from an empty list if the
  // order has no history yet.
  const trackingList = [...(order.trackingList ?? []), { taskTypeName, createTime }]
  Object.assign(order, { processStatus, statusName, trackingList })
}

/**
 * Makes a complete order from the few fields that are known. These are spread last, so they
 * replace the defaults even where they are null or undefined. Without an `expectTime`, an order
 * created on 2026-03-02 at 09:12 is expected the same day at 17:00.
 */
export const filed = (createTime: string, serial: number, fields: Partial<Filed>): Filed => ({
  userId: people.lin.id,
  workOrderNo: serialNumber('GD', createTime, serial, 4),
  workOrderName: null,
  orderType: 0,
  processStatus: 0,
  statusName: '待派单',
  createTime,
  enterpriseName: enterprises.yungu.name,
  contacts: people.lin.name,
  mobile: people.lin.phone,
  remark: null,
  reportReason: null,
  expectTime: `${createTime.slice(0, 10)} 17:00`,
  buildingName: null,
  floorName: null,
  zoomName: null,
  recordDetailUrl: null,
  markNote: null,
  note: null,
  finishUrl: null,
  hangUpReason: null,
  revokeReason: null,
  trackingList: [{ taskTypeName: '提交工单', createTime }],
  score: -1,
  evaluate: null,
  ...fields,
})

const room = (floor: number, zoomName: string) => ({ buildingName: '3 号楼', floorName: `${floor} 层`, zoomName })
/**
 * Type 1 marks an incident and replaces the default 0 of `filed`. New orders and samples both use
 * this, so they cannot differ.
 */
export const incident = (reportReason: string) => ({ orderType: 1, reportReason })
const begun: Move[] = ['dispatch', 'accept']
const finished: Move[] = [...begun, 'finish']

/**
 * `days` counts from today, negative for the past. `way` lists the moves to replay in order, and
 * an empty one leaves the order waiting for dispatch. `rest` replaces defaults of `filed`.
 */
const samples: [days: number, title: string, remark: string | null, way: Move[], rest?: Partial<Filed>][] = [
  [
    -1,
    '1206/空调通风/不制冷',
    '早上开机后一直吹热风，已经重启过两次。',
    begun,
    {
      ...room(12, '1206'),
      recordDetailUrl: attached('snowflake', 'electric-plug'),
      markNote: '暖通工程师周明已接单，预计下午到场',
    },
  ],
  [
    -2,
    '1203/消防设施/灭火器',
    '会议室门口的灭火器压力不足，试喷的情况见视频。',
    [],
    { ...room(12, '1203'), recordDetailUrl: filmed('extinguisher', 'fire-extinguisher') },
  ],
  [
    -4,
    '1201/水电/给排水/漏水',
    '茶水间水槽下方渗水，地面已经湿了一片。',
    finished,
    {
      ...room(12, '1201'),
      recordDetailUrl: attached('droplet'),
      note: '已更换老化的下水软管，试水正常。',
      finishUrl: attached('wrench', 'toolbox'),
    },
  ],
  [
    -6,
    '1102/门窗/门锁',
    '玻璃门的电插锁吸合不上。',
    [...begun, 'hangUp'],
    { ...room(11, '1102'), hangUpReason: '同型号锁体缺货，到货后第一时间更换' },
  ],
  [
    -9,
    '其他',
    '打印机卡纸，取不出来。',
    ['turnDown'],
    { revokeReason: '企业自有设备不在物业维修范围内，请联系设备供应商' },
  ],
  [
    -15,
    '1208/水电/插座断电',
    '东侧一排工位的插座都没有电。',
    finished,
    {
      ...room(12, '1208'),
      note: '空气开关过载跳闸，已重新分配回路。',
      score: 5,
      evaluate: '半小时就到了，讲得也很清楚。',
    },
  ],
  [-23, '门窗/窗户', null, finished, { buildingName: '南门岗亭', score: 4 }],
  [-1, '东门人行道地砖松动', '下雨天一踩就溅水，已经有同事差点摔倒。', begun, incident('安全')],
  [
    -3,
    '中央草坪蚊虫较多',
    '傍晚在草坪旁休息时蚊子很多，希望安排一次消杀。',
    finished,
    { ...incident('虫害'), recordDetailUrl: attached('mosquito deciduous-tree') },
  ],
  [
    -8,
    '2 号楼垃圾桶满溢',
    '午餐后一层大堂的垃圾桶经常是满的。',
    finished,
    {
      ...incident('清洁'),
      recordDetailUrl: attached('wastebasket', 'potted-plant'),
      score: 5,
      evaluate: '现在中午多清理一次，好多了。',
    },
  ],
  [
    -12,
    '希望移走楼前的香樟',
    '树枝挡住了公司的招牌。',
    ['turnDown'],
    { ...incident('绿化'), revokeReason: '香樟是建园时移来的老树，不能再移；枝条已安排修剪' },
  ],
]

export const orders = collection<Order>('workOrder', () =>
  samples.map(([days, workOrderName, remark, way, rest], index) => {
    // The samples start four minutes apart, from 09:12 for the first to 09:52 for the eleventh.
    // The list has room for one more: a thirteenth sample would get minute 60.
    const createTime = at(days, `09:${12 + index * 4}`)
    // Serial numbers run backwards, from 11 for the first sample to 1 for the last, so that new
    // orders can continue with 12.
    const order = filed(createTime, samples.length - index, { workOrderName, remark, ...rest })
    // The moves follow 9, 56 and 103 minutes after creation. An order from 09:12 is dispatched at
    // 09:21, accepted at 10:08 and finished at 10:55.
    way.forEach((name, step) => move(order, name, timeText(addMinutes(readTime(createTime)!, 9 + step * 47))))
    return order
  }),
)
