/*
 * Carries a request for a car from filing to the reviewed return of the car. An application starts
 * as waiting, approval copies a car and a driver onto it, and the trip can then be extended,
 * cancelled or handed back. Whether a car is free is not stored anywhere: it is worked out from
 * the approved applications whose times overlap. The handlers change the stored row in place, and
 * each checks the current status first, so the order of the stages rests on those checks.
 */
import { addHours } from 'date-fns'
import * as fleetApi from '@/api/officialCar'
import * as api from '@/api/officialCarApply'
import { dateCompare, isPast, str2Time, timeText } from '@/common/dates'
import {
  at,
  collection,
  filedFor,
  now,
  orNull,
  page,
  picture,
  refuse,
  requireRole,
  resource,
  staff,
  statusStep,
  steps,
  type Call,
  type StaffName,
} from '../kit'
import { requireApplicantOrApprover, visibleApplicant } from './enterpriseApplications'
import { cars, carsIn } from './officialCar'

type Application = api.OfficialCarApply

/**
 * The position of a name gives its number, and that number is stored in `applyStatus`. A name
 * inserted in the middle would shift the codes after it.
 */
const [waiting, approved, rejected, returning, completed, returnRejected, cancelled] = [1, 2, 3, 4, 5, 6, 7]

/**
 * The state of an application before anybody has decided on it. `saveApply` spreads it after the
 * input, so a status, car or review note sent along with a request is overwritten. The samples
 * spread it first and then fill in what has already happened to them.
 */
const undecided = {
  applyStatus: waiting,
  officialCarId: null,
  carNumber: null,
  seatNumber: null,
  carNumberStr: null,
  driver: null,
  driverPhone: null,
  note: null,
  approveApplyNote: null,
  approveReturnNote: null,
  isContinuation: 0,
  continuationTime: null,
  isCanReturnApply: 0,
  appraiseLevel: null,
  appraiseNote: null,
  returnAppendix: null,
  returnTime: null,
}

/**
 * Turns a car into the fields an application holds. The same shape serves as a choice in the list
 * and as the part copied on approval, so the application keeps its own plate and seat count. The
 * first sample car gives `carNumberStr` as 粤B6K218 别克 GL8（7座）.
 */
const optionOf = ({ id, carNumber, carBrand, seatNumber, driver, driverPhone }: fleetApi.OfficialCar) => ({
  officialCarId: id,
  carNumber,
  seatNumber,
  carNumberStr: `${carNumber} ${carBrand}（${seatNumber}座）`,
  driver,
  driverPhone,
})

type Sample = [StaffName, to: string, reason: string | null, days: number, status: number, rest?: Partial<Application>]

const samples = (): Sample[] => [
  ['chen', '宝安机场', '接两位来访的客户到园区参观', 2, waiting],
  ['lin', '会展中心', '带样机参加智能硬件展', 4, waiting, { isNeedDriver: 2 }],
  ['jiang', '大鹏所城', '项目现场踏勘', 3, waiting],
  ['lin', '市民中心', '递交高新技术企业认定材料', 1, approved],
  ['chen', '松山湖', '到工厂跟进试产', -1, approved, { isContinuation: 1, continuationTime: at(-1, '20:00') }],
  ['lin', '深圳北站', '送合作方返程', -2, returning],
  ['chen', '前海', null, -3, waiting],
  ['lin', '大学城', '校园招聘宣讲', -6, completed, { approveReturnNote: '车况良好，油量已补足' }],
  ['chen', '西涌', '部门团建', -9, rejected, { approveApplyNote: '团建活动请自行租车' }],
  ['lin', '福田口岸', '接香港顾问', -14, returnRejected, { approveReturnNote: '右后门有划痕，请到车队说明情况' }],
  ['lin', '南山科技园', '拜访客户', -20, cancelled],
  ['chen', '坪山', '设备验收', -27, completed, { returnAppendix: null, appraiseNote: null }],
]

const applications = collection<Application>('official-car-apply', () =>
  samples().map(([who, destination, applyReason, days, applyStatus, rest], index) => {
    const { id, name, phone, enterprise, department } = staff[who]
    // These three stages come after a return request, so such samples carry a car, a rating and a
    // return time. An approved sample gets the car alone and may still ask to return it.
    const isReturned = [returning, completed, returnRejected].includes(applyStatus)
    return {
      ...undecided,
      userId: id,
      applyUserName: name,
      applyUserPhone: phone,
      applyEnterpriseId: enterprise.id,
      applyEnterpriseName: enterprise.name,
      departmentName: department,
      useCarUserName: name,
      useCarUserPhone: phone,
      startingPlace: '云谷园区',
      destination,
      applyPersonNumber: 2 + (index % 3),
      applyUseTime: at(days, '09:00'),
      preReturnTime: at(days, '18:00'),
      isNeedDriver: 1,
      applyReason,
      applyAppendix: null,
      fileLength: 0,
      applyTime: filedFor(days, `${17 - index}:20`.padStart(5, '0')),
      applyStatus,
      ...((isReturned || applyStatus === approved) && {
        ...optionOf(cars.rows[(index + 1) % 2]),
        approveApplyNote: '同意，请提前十分钟到南门上车',
        isCanReturnApply: isReturned ? 0 : 1,
      }),
      ...(isReturned && {
        appraiseLevel: 4 + (index % 2),
        appraiseNote: '司机准时，车内整洁',
        returnAppendix: picture(['automobile', 'fuel-pump']),
        returnTime: at(days, '17:40'),
      }),
      ...rest,
    }
  }),
)

/**
 * An extension moves the end that counts for overlaps, so the car stays taken for the added time
 * as well.
 */
const endOf = (row: Application) => row.continuationTime ?? row.preReturnTime

/**
 * Checks that the caller may approve for the applicant's enterprise, then lists the cars that fit
 * the trip. The choice list and the approval both use it, so a car that was taken after the list
 * was shown is refused on approval.
 */
function freeCarsFor(call: Call, row: Application) {
  requireRole(call, 'approver', row.applyEnterpriseId ?? '')
  // Two trips clash unless one ends before the other starts. A trip from 09:00 to 18:00 clashes
  // with one from 17:00 to 19:00 on that day, but not with one that starts at 19:00.
  const overlaps = (other: Application) =>
    !dateCompare(endOf(other), row.applyUseTime) && !dateCompare(endOf(row), other.applyUseTime)
  // A car must have status 0, enough seats and no clashing approved trip. Only approved
  // applications hold a car, so a cancellation or a return request frees it, and two waiting
  // applications do not block each other.
  return carsIn(call.area).filter(
    ({ id, status, seatNumber }) =>
      status === 0 &&
      Number(seatNumber) >= Number(row.applyPersonNumber) &&
      !applications.where({ officialCarId: id, applyStatus: approved }).some(overlaps),
  )
}

/**
 * Finds the application and lets only its applicant or an approver of its enterprise go on.
 * Cancelling, extending and returning go through here, so they share this one access rule.
 */
function applicationOf(call: Call) {
  const row = applications.get(call.id)
  requireApplicantOrApprover(call, row.userId, row.applyEnterpriseId)
  return row
}

resource(fleetApi, {
  optionList: call =>
    orNull(freeCarsFor(call, applications.get(call.input.applyId)).map(car => ({ ...car, ...optionOf(car) }))),
})

resource(api, {
  saveApply: ({ me, member, input }) => {
    const { enterpriseId, enterpriseName, realName, departmentName } = member(input.applyEnterpriseId)
    // The two times are compared before anything is stored, because the overlap check relies on a
    // trip that starts before it ends.
    if (!dateCompare(input.applyUseTime, input.preReturnTime)) refuse('还车时间不能早于用车时间')
    applications.add({
      ...input,
      ...undecided,
      userId: me.id,
      applyUserName: realName,
      applyUserPhone: me.phone,
      applyEnterpriseId: enterpriseId,
      applyEnterpriseName: enterpriseName,
      departmentName,
      isNeedDriver: Number(input.isNeedDriver),
      applyTime: now(),
    })
  },
  findApplyPageList: call => {
    const { reqSource, officialCarId, applyType, applyStatus, enterpriseIds } = call.input
    // With source 2 a manager sees the approved trips of one car, whichever enterprise filed them.
    // Otherwise the list stays within one enterprise and is narrowed by the user id that
    // `visibleApplicant` gives.
    if (reqSource === 2) {
      requireRole(call, 'manager')
      return page(applications.where({ officialCarId: cars.get(officialCarId).id, applyStatus: approved }), call.input)
    }
    const applyEnterpriseId = call.member(enterpriseIds).enterpriseId
    if (applyType === 1) requireRole(call, 'approver', applyEnterpriseId)
    const userId = visibleApplicant(call, applyEnterpriseId)
    return page(applications.where({ applyEnterpriseId, applyStatus, userId }), call.input)
  },
  findById: applicationOf,
  saveApplyApprove: call => {
    const { applyStatus, officialCarId, driver, driverPhone, note } = call.input
    const row = applications.get(call.id)
    // This call also makes the handler's only role check, so it has to run for a rejection too,
    // although the list of cars is not used then.
    const free = freeCarsFor(call, row)
    if (row.applyStatus !== waiting) refuse('该申请已处理，请刷新后查看')
    if (applyStatus === approved) {
      const car = free.find(({ id }) => id === officialCarId) ?? refuse('该车辆此时段不可用，请重新选择')
      // The approver may name another driver than the car's usual one. The values sent come after
      // `optionOf(car)` in the assignment and so replace the car's own.
      if (!driver || !driverPhone) refuse('请填写司机及其电话')
      Object.assign(row, optionOf(car), { driver, driverPhone, isCanReturnApply: 1 })
    }
    // A status other than approved is stored as rejected, so the input cannot put the row into one
    // of the later stages.
    Object.assign(row, { applyStatus: applyStatus === approved ? approved : rejected, approveApplyNote: note || null })
  },
  cancelApplyOfficialCar: call => {
    const row = applicationOf(call)
    // An approved trip can be cancelled too. Its car becomes free through the new status alone,
    // and the car's fields stay on the row.
    if (row.applyStatus !== waiting && row.applyStatus !== approved) refuse('当前状态不能取消用车')
    row.applyStatus = cancelled
  },
  saveContinuation: call => {
    const row = applicationOf(call)
    if (row.isContinuation) refuse('每次用车只能续时一次')
    if (row.applyStatus !== approved || isPast(row.preReturnTime)) refuse('当前状态不能续时')
    // The two hours are added to the planned return and not to the present time: a return planned
    // for 18:00 moves to 20:00 whenever the request is made.
    Object.assign(row, { isContinuation: 1, continuationTime: timeText(addHours(str2Time(row.preReturnTime), 2)) })
  },
  applyReturnCarById: call => {
    const row = applicationOf(call)
    // The flag is set on approval and cleared by the return request, along with the change of
    // status.
    if (row.applyStatus !== approved || !row.isCanReturnApply) refuse('当前状态不能还车')
    const { appraiseLevel, appraiseNote, returnAppendix } = call.input
    Object.assign(row, {
      appraiseLevel,
      appraiseNote,
      returnAppendix,
      applyStatus: returning,
      returnTime: now(),
      isCanReturnApply: 0,
    })
  },
})

const opinion = { ask: '还车审核意见', keptIn: 'approveReturnNote' } as const

// The handlers leave a return at `returning`. These two steps bring it to its end, as completed or
// as rejected, and both name `approveReturnNote` as the place for the reviewer's words.
steps('公车还车', applications, row => `${row.applyUserName} 归还 ${row.carNumber}`, {
  通过: statusStep('applyStatus', returning, completed, opinion),
  驳回: statusStep('applyStatus', returning, returnRejected, opinion),
})
