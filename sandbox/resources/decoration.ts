/*
 * Serves the decoration applications of an enterprise in the sandbox: filing, listing and reading
 * them, and deciding them by steps. The enterprise comes from the caller's membership, both for a
 * new row and for the list. The state of a row is the text in `statusName`, which starts as set in
 * `filed` and is moved by one of the two steps at the end.
 */
import * as api from '@/api/decoration'
import { storedFiles } from '@/common/files'
import {
  areaIds,
  collection,
  day,
  page,
  picture,
  refuse,
  resource,
  staff,
  statusStep,
  steps,
  type StaffName,
} from '../kit'

/**
 * Shared by the samples, `addDecoration` and the steps. The steps start from this same
 * `statusName`, so changing the text here keeps them working for new rows.
 */
const filed = { statusName: '待审批', workOrderName: '装修申请工单', remark: null }

/**
 * `days` is the planned start counted from today, and `rest` replaces the defaults below, also
 * with null where a field should be empty.
 */
const samples: [StaffName, days: number, note: string, rest: Partial<api.DecorationRecord>][] = [
  [
    'lin',
    7,
    '会议室加装玻璃隔断，更换地毯，不涉及消防改动。',
    { attachmentsUrl: picture(['triangular-ruler', 'brick paintbrush']) },
  ],
  [
    'jiang',
    10,
    '工作室墙面翻新。',
    { buildingName: '2 号楼', floorName: '5 层', roomName: '501', attachmentsUrl: picture('paintbrush') },
  ],
  [
    'lin',
    -30,
    '前台形象墙改造。',
    {
      roomName: '1201',
      statusName: '已通过',
      remark: '同意施工，噪音作业请安排在 18:00 以后',
      attachmentsUrl: picture('hammer-and-wrench'),
    },
  ],
  [
    'chen',
    -70,
    '走廊增设储物柜。',
    {
      roomName: null,
      pickFlag: 2,
      startTime: null,
      endTime: null,
      companyName: null,
      statusName: '已驳回',
      remark: '不得占用消防通道',
    },
  ],
]

/**
 * The work is set to take 14 days: `days` 7 gives day 7 to day 21. `fileLength` is counted from
 * `rest`, the only place where a sample names its attachments.
 */
const applications = collection<api.DecorationRecord>('decoration', () =>
  samples.map(([who, days, note, rest]) => ({
    ...filed,
    enterpriseId: staff[who].enterprise.id,
    enterpriseName: staff[who].enterprise.name,
    realName: staff[who].name,
    phone: staff[who].phone,
    areaId: areaIds.yungu,
    areaName: '云谷园区',
    buildingId: null,
    buildingName: '3 号楼',
    floorId: null,
    floorName: '12 层',
    roomId: null,
    roomName: '1206',
    pickFlag: 3,
    startTime: day(days),
    endTime: day(days + 14),
    companyName: '筑简装饰工程',
    note,
    attachmentsUrl: null,
    fileLength: storedFiles(rest.attachmentsUrl).length,
    ...rest,
  })),
)

resource(api, {
  addDecoration: ({ member, input }) => {
    const { enterpriseId } = member()
    if (!input.buildingId) refuse('请选择场所')
    if (!storedFiles(input.attachmentsUrl).length) refuse('请选择附件')
    // `filed` and `enterpriseId` come after the input, so that a request cannot choose its own
    // status or enterprise.
    applications.add({ ...input, ...filed, enterpriseId })
  },
  list: ({ member, input }) => page(applications.where({ enterpriseId: member().enterpriseId }), input),
  getInfo: ({ member, id }) => {
    const row = applications.get(id)
    // The result is not used; the call is there to check the caller against the enterprise of the
    // row.
    member(row.enterpriseId ?? '')
    return row
  },
})

const remark = { ask: '审批内容', keptIn: 'remark' } as const

// Both steps start from the filed status, so an application that was passed or rejected takes
// neither of them again. The text asked for goes into `remark`, where the samples keep theirs.
steps('装修申请', applications, row => `${row.enterpriseName}：${row.note}`, {
  通过: statusStep('statusName', filed.statusName, '已通过', remark),
  驳回: statusStep('statusName', filed.statusName, '已驳回', remark),
})
