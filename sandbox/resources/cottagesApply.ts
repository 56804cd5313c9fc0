/*
 * Serves apartment stays in the sandbox: the hotels and room models to choose from, and the
 * applications that staff file, that an approver decides and that are rated afterwards. The hotels
 * are a fixed list, while the applications live in one collection that starts with samples built
 * from that list. An application begins at `verifyStatus` 1, is moved once to 2 or 3, and can be
 * rated once if it reached 2. Reading and rating share one access check; deciding needs the
 * approver role.
 */
import * as api from '@/api/cottagesApply'
import * as hotelApi from '@/api/cottagesHotel'
import * as roomModelApi from '@/api/cottagesRoomModel'
import {
  areaIds,
  collection,
  day,
  filedFor,
  idOf,
  now,
  orNull,
  page,
  picture,
  refuse,
  requireRole,
  resource,
  staff,
  type Call,
  type StaffName,
} from '../kit'
import { requireApplicantOrApprover, visibleApplicant } from './enterpriseApplications'

type Application = api.CottagesApply & { userId: string; guests: api.CheckInUser[] }

/**
 * The id of a model is made from the hotel name and the model name together, so models of the same
 * name in two hotels are told apart.
 */
const hotel = (name: string, contactsPhone: string, models: string[]) => ({
  id: idOf(name),
  name,
  contactsPhone,
  models: models.map(model => ({ id: idOf(`${name}/${model}`), name: model })),
})

const hotels = [
  hotel('云谷人才公寓', '0755-86001200', ['标准单间', '标准双床房', '一室一厅']),
  hotel('湖畔专家楼', '0755-86001368', ['湖景大床房', '行政套房']),
  hotel('青年驿站', '0755-86001575', ['四人间']),
]

/**
 * The state of an application that is neither decided nor rated. `saveApplyApprove` accepts a row
 * only while `verifyStatus` is 1; 2 means approved and 3 rejected.
 */
const undecided = { verifyStatus: 1, verifyNote: null, isAppraise: 0, appraiseLevel: null, appraiseNote: null }
const approved = { verifyStatus: 2, verifyNote: '同意，请凭身份证到前台办理入住' }

/**
 * `hotel` is an index into `hotels`, and `days` is the start of the stay counted from today. The
 * entry of 'lin' with 1 and -4 is a stay in 湖畔专家楼 that began four days ago.
 */
const samples: [
  StaffName,
  hotel: number,
  days: number,
  guests: string[],
  note: string | null,
  rest?: Partial<Application>,
][] = [
  ['chen', 0, 3, ['周明远', '叶知秋'], '成都分部同事来园区联调', { appendix: picture('page-facing-up') }],
  ['jiang', 2, 5, ['宋雨桐'], '实习生报到过渡'],
  ['lin', 1, -4, ['顾长风'], '外聘专家参加技术评审', approved],
  ['chen', 2, -12, ['陆之航', '许星河'], null, { verifyStatus: 3, verifyNote: '请补充入住事由后重新申请' }],
  [
    'lin',
    0,
    -25,
    ['罗安宁'],
    '新员工入职过渡',
    {
      ...approved,
      isAppraise: 1,
      appraiseLevel: 4,
      appraiseNote: '房间干净，离园区很近',
      appendix: picture(['identification-card', 'page-facing-up']),
    },
  ],
]

/**
 * Each sample takes the first room model of its hotel and lasts two days: `days` 3 gives a stay
 * from day 3 to day 5. `rest` is spread last so that it can replace the undecided state and the
 * empty appendix.
 */
const applications = collection<Application>('cottages-apply', () =>
  samples.map(([who, place, days, names, note, rest]) => {
    const { id, name, phone, enterprise } = staff[who]
    const { id: hotelId, name: hotelName, models } = hotels[place]
    return {
      ...undecided,
      userId: id,
      areaId: areaIds.yungu,
      applyEnterpriseId: enterprise.id,
      applyEnterpriseName: enterprise.name,
      applyUserName: name,
      applyUserPhone: phone,
      hotelId,
      hotelName,
      roomModelId: models[0].id,
      roomModelName: models[0].name,
      roomNum: 1,
      roomCount: names.length,
      checkInCount: names.length,
      guests: names.map((contactsName, index) => ({ contactsName, contactsPhone: `1391122003${index}` })),
      startTime: day(days),
      endTime: day(days + 2),
      note,
      appendix: null,
      applyTime: filedFor(days, '15:08'),
      ...rest,
    }
  }),
)

/**
 * Loads the row before the check, because the applicant and the enterprise to check against are
 * known only from the row.
 */
function applicationOf(call: Call) {
  const row = applications.get(call.id)
  requireApplicantOrApprover(call, row.userId, row.applyEnterpriseId)
  return row
}

/**
 * An unknown hotel has no models. `save` relies on this: it then finds no match and refuses,
 * instead of failing on a missing hotel.
 */
const modelsOf = (hotelId: string) => hotels.find(({ id }) => id === hotelId)?.models ?? []

// The options leave out `models`; the form asks for them separately, by the `hotelId` it chose.
resource(hotelApi, { optionList: () => hotels.map(({ models: _models, ...option }) => option) })
resource(roomModelApi, { optionList: ({ input }) => orNull(modelsOf(input.hotelId)) })

resource(api, {
  // The guests arrive as `checkInUserList`, are stored as `guests`, and go out again as `userList`
  // in `findById`.
  save: ({ me, member, input: { checkInUserList: guests, ...stay } }) => {
    const { enterpriseId: applyEnterpriseId, enterpriseName: applyEnterpriseName } = member(stay.applyEnterpriseId)
    // Looks for the model within the chosen hotel, so a valid model of another hotel is refused
    // too.
    if (!modelsOf(stay.hotelId).some(({ id }) => id === stay.roomModelId)) refuse('该酒店没有这种客房')
    if (!guests.length) refuse('至少需要添加1位入住人')
    // The order matters: whatever follows `stay` wins over the input. A caller therefore cannot
    // file an application that is already approved, or set its applicant or the enterprise name.
    applications.add({
      ...stay,
      ...undecided,
      applyEnterpriseId,
      applyEnterpriseName,
      userId: me.id,
      guests,
      applyTime: now(),
    })
  },
  pageListAPP: call => {
    const applyEnterpriseId = call.member(call.input.applyEnterpriseId).enterpriseId
    // With `reqSelf` even an approver gets only their own applications. Without it the filter is
    // empty for an approver, which lets through those of the whole enterprise.
    const userId = call.input.reqSelf ? call.me.id : visibleApplicant(call, applyEnterpriseId)
    return page(applications.where({ applyEnterpriseId, userId }), call.input)
  },
  findById: call => {
    const { guests, ...cottagesApply } = applicationOf(call)
    return { cottagesApply, userList: orNull(guests) }
  },
  saveApplyApprove: call => {
    const row = applications.get(call.id)
    const { verifyStatus, verifyNote } = call.input
    // The role is checked for the enterprise stored in the row, not for one named in the input.
    requireRole(call, 'approver', row.applyEnterpriseId ?? '')
    // A decision is final: once the status is 2 or 3, a second call ends here.
    if (row.verifyStatus !== 1) refuse('该申请已审批')
    // Any status but 2 counts as a rejection: it needs a note and is stored as 3. An approval may
    // come without a note, which is then stored as null.
    if (verifyStatus !== 2 && !verifyNote) refuse('拒绝审批需输入审批意见')
    Object.assign(row, { verifyStatus: verifyStatus === 2 ? 2 : 3, verifyNote: verifyNote || null })
  },
  saveAppraise: call => {
    const row = applicationOf(call)
    // Needs an approved application without a rating. Setting `isAppraise` to 1 below is what
    // makes a second rating fail.
    if (row.verifyStatus !== 2 || row.isAppraise) refuse('该申请当前不能评价')
    Object.assign(row, {
      isAppraise: 1,
      appraiseLevel: call.input.appraiseLevel,
      appraiseNote: call.input.appraiseNote || null,
    })
  },
})
