/*
 * Lets company staff book a visitor's car into a bonded park, and lets reviewers approve or refuse
 * the booking. A booking starts with checkStatus '0' and becomes '1' or '2' through `review`,
 * which both `bcheck` and the steps at the end use. What a caller may review, list for review or
 * count is narrowed by `reviewedBy` first, so the three agree. An approved booking then collects
 * an entry time and a leaving time.
 */
import * as api from '@/api/bondedParking'
import * as reviewApi from '@/api/bondedParkingReservationRecord'
import * as storeApi from '@/api/bondedSpaceStore'
import {
  at,
  collection,
  day,
  enterprises,
  mentions,
  now,
  orNull,
  page,
  people,
  picturePath,
  refuse,
  resource,
  steps,
  type Call,
} from '../kit'
import { bondedCaller, bondedItems } from './bondedCompanyEmployee'

type Reservation = api.VehicleReservation

const [east, west] = bondedItems
const storeNames = {
  [east.itemCode]: ['一号保税仓', '二号保税仓', '冷链仓'],
  [west.itemCode]: ['研发楼', '跨境电商仓'],
}
/**
 * Codes are the park code plus a position counted from 1, so a new name in the middle of a list
 * shifts the codes after it. An unknown park gives an empty list.
 */
const storesOf = (itemCode: string) =>
  (storeNames[itemCode] ?? []).map((name, index) => ({ code: `${itemCode}-${index + 1}`, name }))

function sample(checkStatus: string, days: number, carNumber: string, note: string | null, rest: Partial<Reservation>) {
  const [store] = storesOf(east.itemCode)
  // A booking is filed the day before the visit, or yesterday if the visit is still to come:
  // `days` 2 gives min(2, 0) - 1 = -1, and `days` -4 gives -5.
  const filed = Math.min(days, 0) - 1
  return {
    ...east,
    accessItemCode: east.itemCode,
    accessItemName: east.itemName,
    companyId: enterprises.yungu.id,
    companyName: enterprises.yungu.name,
    storeCode: store.code,
    storeName: store.name,
    name: null,
    phone: `1370013${carNumber.slice(-4)}`,
    carNumber,
    applicantTime: at(days, '10:00'),
    vehicleType: '1',
    carImage: picturePath('automobile'),
    note,
    checkStatus,
    checker: checkStatus === '0' ? null : people.zhou.name,
    checkTime: checkStatus === '0' ? null : at(filed, '16:30'),
    result: null,
    createTime: at(filed, '11:20'),
    applicantDate: null,
    leaveTime: null,
    ...rest,
  }
}

const reservations = collection<Reservation>('bonded-reservation', () => [
  sample('0', 2, '粤B26519', '供应商来访，洽谈明年的供货计划', { name: '高志远' }),
  sample('0', 1, '粤A70318', '客户参观样品间', {
    name: '许文静',
    companyId: enterprises.shanlan.id,
    companyName: enterprises.shanlan.name,
    vehicleType: '3',
    carImage: picturePath('minibus'),
  }),
  sample('1', 1, '粤BF08126', '会计师事务所年度盘点', { name: '郑凯' }),
  sample('1', -2, '粤S54790', '设备厂商上门检修', {
    name: '韩立',
    applicantDate: at(-2, '09:52'),
    leaveTime: at(-2, '12:15'),
  }),
  sample('2', -4, '粤L19473', null, {
    phone: null,
    carImage: null,
    storeCode: null,
    storeName: null,
    result: '请写明到访地点和事由',
  }),
])

/**
 * The reservations that the caller may review. The zone's operations staff review those of all companies, and a
 * company's managers those of their own company. Other staff review none.
 */
function reviewedBy(call: Call) {
  const { userType, companyId } = bondedCaller(call)
  // With the empty list for type '0', `bcheck` finds none of the ids sent and refuses them.
  return userType === '0' ? [] : reservations.where(userType === '2' ? {} : { companyId })
}
const isWaiting = (row: Reservation) => row.checkStatus === '0'
/**
 * Changes the row in place. The status comes as a number but is kept as text, because `isWaiting`
 * and the filters compare strings. A blank result becomes null.
 */
const review = (row: Reservation, checkStatus: number, checker: string, result?: string) =>
  Object.assign(row, { checkStatus: String(checkStatus), checker, checkTime: now(), result: result || null })

resource(storeApi, { optionList: ({ input }) => orNull(storesOf(input.itemCode)) })

resource(api, {
  saveReservationCar: call => {
    const { companyId, companyName, itemCode, itemName } = bondedCaller(call, '1', '2')
    const { accessItemCode, storeCode, applicantTime, carImage } = call.input
    if (!bondedItems.some(item => item.itemCode === accessItemCode)) refuse('请选择通行园区')
    if (storeCode && !storesOf(accessItemCode).some(({ code }) => code === storeCode)) refuse('到访地点不在所选园区')
    if (applicantTime < day(-1) || applicantTime > day(8)) refuse('只能预约七天内的时间')
    const applicant = { companyId, companyName, itemCode, itemName, createTime: now() }
    const ahead = { checker: null, checkTime: null, result: null, applicantDate: null, leaveTime: null }
    // The order of the spreads matters: the caller's company, the status and the empty review
    // fields follow the input, so a request cannot set them itself.
    reservations.add({ ...call.input, carImage: carImage || null, ...applicant, checkStatus: '0', ...ahead })
  },
  findPageListByKS: call =>
    page(
      reservations.where({ companyId: bondedCaller(call).companyId, checkStatus: call.input.checkStatus }),
      call.input,
    ),
  getReservation: call => ({ unauditedNum: reviewedBy(call).filter(isWaiting).length }),
})

resource(reviewApi, {
  bfindPageList: call => {
    const { checkStatus, noEqCheckStatus, keyword } = call.input
    // With an empty status, `noEqCheckStatus` names the one to leave out: '' with '0' returns the
    // approved and refused rows.
    const found = reviewedBy(call).filter(row =>
      checkStatus === '' ? row.checkStatus !== noEqCheckStatus : row.checkStatus === String(checkStatus),
    )
    return page(
      found.filter(row => mentions(keyword, row.carNumber)),
      call.input,
    )
  },
  bcheck: call => {
    const { checkStatus, result, ids } = call.input
    const chosen = reviewedBy(call).filter(row => ids.includes(row.id) && isWaiting(row))
    if (![1, 2].includes(checkStatus)) refuse('审核结果有误')
    // All or nothing. If one of three ids is already reviewed or out of the caller's reach, 2 < 3
    // refuses the request before any row has changed.
    if (chosen.length < ids.length) refuse('所选记录已被审核，请刷新')
    for (const row of chosen) review(row, checkStatus, bondedCaller(call).trueName, result)
  },
})

// The two car steps leave checkStatus at '1' and go by the times alone: `applicantDate` holds the
// entry time, and `leaveTime` can be filled only after it.
steps('保税区车辆预约', reservations, row => `${row.carNumber} ${row.applicantTime}`, {
  通过: { when: isWaiting, run: row => review(row, 1, people.zhou.name) },
  拒绝: { when: isWaiting, ask: '拒绝原因', run: (row, reason) => review(row, 2, people.zhou.name, reason) },
  车辆入区: { when: row => row.checkStatus === '1' && !row.applicantDate, run: row => (row.applicantDate = now()) },
  车辆离开: { when: row => !!row.applicantDate && !row.leaveTime, run: row => (row.leaveTime = now()) },
})
