import { addMinutes } from 'date-fns'
import * as api from '@/api/smartWorkOrder'
import * as typeApi from '@/api/workOrderType'
import { readTime, timeText } from '@/common/dates'
import {
  at,
  collection,
  enterprises,
  idOf,
  menuEntry,
  now,
  orNull,
  page,
  people,
  picturePath,
  refuse,
  requireOwn,
  resource,
  serialNumber,
  steps,
  videoPath,
  type Call,
} from '../kit'
import { placeNames } from './building'

type Order = api.WorkOrder & { userId: string }
type Filed = Omit<Order, 'id'>

const attached = (...subjects: string[]) =>
  JSON.stringify(subjects.map(subject => ({ normalUrl: picturePath(subject), fileType: 'image' })))
const filmed = (film: string, subject: string) =>
  JSON.stringify([{ normalUrl: videoPath(film), fileType: 'video', thumbUrl: picturePath(subject) }])

/** Each move with the state that it leads to, and its line in the tracking list. */
const moves = {
  dispatch: [1, '待处理', '已派单'],
  accept: [2, '处理中', '已接单'],
  arrive: [9, '已打卡', '到场打卡'],
  hangUp: [6, '挂单', '挂单'],
  turnDown: [4, '拒单', '拒单'],
  finish: [5, '已完成', '已完成'],
} as const
type Move = keyof typeof moves

function move(order: Filed, name: Move, createTime = now()) {
  const [processStatus, statusName, taskTypeName] = moves[name]
  const trackingList = [...(order.trackingList ?? []), { taskTypeName, createTime }]
  Object.assign(order, { processStatus, statusName, trackingList })
}

const filed = (createTime: string, serial: number, fields: Partial<Filed>): Filed => ({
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
const incident = (reportReason: string) => ({ orderType: 1, reportReason })
const begun: Move[] = ['dispatch', 'accept']
const finished: Move[] = [...begun, 'finish']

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
  [-12, '希望移走楼前的香樟', '树枝挡住了公司的招牌。', ['turnDown'], incident('绿化')],
]

const orders = collection<Order>('workOrder', () =>
  samples.map(([days, workOrderName, remark, way, rest], index) => {
    const createTime = at(days, `09:${12 + index * 4}`)
    const order = filed(createTime, samples.length - index, { workOrderName, remark, ...rest })
    way.forEach((name, step) => move(order, name, timeText(addMinutes(readTime(createTime)!, 9 + step * 47))))
    return order
  }),
)

const isOpen = ({ processStatus }: Order) => processStatus !== 4 && processStatus !== 5

const ownOrder = ({ me, id }: Call) => requireOwn(me, orders.get(id), '只能查看自己的工单')

function repairFields({ buildingId, floorId, zoomId, recordDetailUrl }: api.RepairDraft) {
  const { roomName, ...names } = placeNames(buildingId, floorId, zoomId)
  if (!names.buildingName) refuse(50003, '请选择场所')
  return { ...names, zoomName: roomName, recordDetailUrl }
}

resource(api, {
  addOrder: ({ me, member, input }) => {
    const { workOrderName, enterpriseName, mobile, remark, expectTime } = input
    const contacts = member().realName
    if (!workOrderName) refuse(50003, '请填写标题')
    const isIncident = 'orderType' in input
    if (isIncident && orders.where({ userId: me.id, workOrderName, remark }).some(isOpen)) refuse(300, '重复提交')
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
    orders.add(filed(now(), orders.rows.length + 1, { ...fields, ...ofKind }))
  },
  list: ({ me, input }) => {
    const processStatus = input.processStatus ? input.processStatus.split(',') : ''
    return page(orders.where({ userId: me.id, orderType: input.orderType, processStatus }), input)
  },
  getOrderInfo: ownOrder,
  evaluateOrder: call => {
    const order = ownOrder(call)
    const { score = 0, evaluate } = call.input
    if (order.processStatus !== 5) refuse(50003, '工单未完成不能评分')
    if (order.score !== -1) refuse(50003, '该工单已经评价过了')
    if (![0, 1, 2, 3, 4, 5].includes(score)) refuse(50003, '评分不正确')
    Object.assign(order, { score, evaluate: evaluate || null })
  },
})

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
  run: (order: Order, typed: string) => {
    move(order, name)
    if (text) order[text.field] = typed
    if (name === 'finish') order.finishUrl = attached('hammer-and-wrench')
  },
})

steps('报事报修', orders, order => `${order.contacts}${order.orderType ? '报事' : '报修'}：${order.workOrderName}`, {
  派单: step('dispatch', [0]),
  接单: step('accept', [1, 6]),
  到场打卡: step('arrive', [2]),
  挂单: step('hangUp', [1, 2, 9], { ask: '挂单原因', field: 'hangUpReason' }),
  拒单: step('turnDown', [0, 1], { ask: '拒单原因', field: 'revokeReason' }),
  完成: step('finish', [1, 2, 6, 9], { ask: '完成说明', field: 'note' }),
})

menuEntry(
  {
    parent: 'page_user_my-records',
    text: '报修记录',
    icon: 'repair',
    pagePath: '/pages/service/repair-report/records',
  },
  {
    parent: 'page_user_my-records',
    text: '报事记录',
    icon: 'report',
    pagePath: '/pages/service/normal-report/records',
  },
)
