/*
 * Handles the filing of vehicles for the bonded zone and the parking cards that result from it. A
 * filing starts at status 0; the first review moves it to 1 or 2, and the second review moves it
 * from 1 to 3 or 4. The first review is open to operations staff through the API and also exists
 * as a step, while the second exists only as steps. Reaching 3 adds a card, and from then on the
 * card and not the filing stands for the right to park. Managers file and cancel for their own
 * company only.
 */
import * as parkingApi from '@/api/bondedParking'
import * as cardApi from '@/api/bondedParkingPersonCard'
import * as api from '@/api/bondedParkingRegisteredRecord'
import {
  at,
  collection,
  day,
  enterprises,
  mentions,
  now,
  page,
  people,
  picturePath,
  refuse,
  resource,
  statusStep,
  steps,
} from '../kit'
import { bondedCaller, bondedItems } from './bondedCompanyEmployee'

type Filing = api.VehicleFiling
type Card = cardApi.ParkingPersonCard & Pick<Filing, 'companyId' | 'passItemCode' | 'endTime'>

const [east, west] = bondedItems
/**
 * Several pictures share one field as a comma-separated string, which is what `join` gives without
 * an argument.
 */
const photos = (...subjects: string[]) => subjects.map(subject => picturePath(subject)).join()

/**
 * Any status but 0 gets a reviewer and a review time. `rest` comes last, so a sample can replace
 * every default.
 */
function sample(status: number, days: number, carNumber: string, ownerName: string, rest: Partial<Filing> = {}) {
  // A filing expires at the end of its calendar year. Samples of the last 365 days must still be valid, so they begin
  // on 1 January of this year at the earliest.
  const year = day(days < -365 ? days : 0).slice(0, 4)
  // On 2 January, a sample of three days ago falls in the old year and starts on 1 January
  // instead. One of 400 days ago keeps its own year and has therefore expired.
  const firstDay = day(days).startsWith(year) ? day(days) : `${year}-01-01`
  return {
    passItemCode: east.itemCode,
    passItemName: east.itemName,
    ...east,
    companyId: enterprises.yungu.id,
    companyName: enterprises.yungu.name,
    name: people.lin.name,
    phone: people.lin.phone,
    ownerName,
    ownerPhone: `1390013${carNumber.slice(-4)}`,
    idCard: `44030519880612${carNumber.slice(-4)}`,
    carNumber,
    vehicleType: '1',
    beginTime: `${firstDay} 00:00:00`,
    endTime: `${year}-12-31 23:59:59`,
    note: null,
    idCardImage: photos('identification-card', 'identification-card 2'),
    drivingLicenseImage: photos('page-facing-up automobile', 'page-with-curl'),
    driverLicenseImage: photos('credit-card automobile', 'page-facing-up 2'),
    carImage: photos('automobile'),
    status,
    createTime: at(days, '09:40'),
    verifyUserName: status ? people.zhou.name : null,
    verifyTime: status ? at(days, '15:10') : null,
    reason: null,
    ...rest,
  }
}

const filings = collection<Filing>('bonded-filing', () => [
  sample(0, -1, '粤B79011', '王磊', { note: '仓储部日常通勤' }),
  sample(0, -2, '粤BD31806', '邱少华', {
    companyId: enterprises.shanlan.id,
    companyName: enterprises.shanlan.name,
    name: people.jiang.name,
    phone: people.jiang.phone,
    vehicleType: '2',
    carImage: photos('minibus'),
  }),
  sample(1, -3, '粤B60932', '唐雨晴', { passItemCode: west.itemCode, passItemName: west.itemName }),
  sample(2, -6, '粤S81170', '罗建国', { vehicleType: null, carImage: null, reason: '缺少车身照片，请补充后重新提交' }),
  sample(3, -9, '粤B52688', '宋知行', { reason: '同意备案' }),
  sample(3, -12, '粤B90417', '赵明远', {
    vehicleType: '4',
    carImage: photos('bus'),
    note: '员工班车',
    reason: '同意备案',
  }),
  sample(4, -15, '粤L33051', '孙海', { reason: '营运车辆不予备案' }),
  sample(3, -400, '粤B18264', '冯远', { reason: '同意备案' }),
])

/**
 * The card is issued to the vehicle's owner, not to the person who filed. It is a separate object,
 * so removing a card leaves the filing as it was.
 */
const cardOf = ({ passItemCode, passItemName, ownerName, ownerPhone, carNumber, companyId, endTime }: Filing) => ({
  passItemCode,
  passItemName,
  cardType: 10,
  userName: ownerName,
  phone: ownerPhone,
  carNumber,
  companyId,
  endTime,
})
/**
 * Starts with one card for each sample filing of status 3, including the one from 400 days ago,
 * which gives the counts an expired card.
 */
const cards = collection<Card>('bonded-parking-card', () => filings.where({ status: 3 }).map(cardOf))
/**
 * A card without an end time compares as an empty string and so counts as invalid.
 */
const isValid = (card: Card) => (card.endTime ?? '') >= now()

resource(api, {
  save: call => {
    const { companyId, companyName, itemCode, itemName, trueName, telephone, items } = bondedCaller(call, '1', '2')
    const { carNumber, passItemCode, beginTime, endTime } = call.input
    const { idCardImage, drivingLicenseImage, driverLicenseImage, carImage } = call.input
    if (!(idCardImage && drivingLicenseImage && driverLicenseImage && carImage)) refuse('请上传证件和车身照片')
    if (!items.some(item => item.itemCode === passItemCode)) refuse('没有该园区的通行权限')
    // The year is the first four characters of each time, so a period from December to January is
    // refused even if it is short.
    if (endTime < beginTime || endTime.slice(0, 4) !== beginTime.slice(0, 4)) refuse('有效期须在同一年内')
    // Approved filings are covered through their cards, so cancelling a card lets the vehicle be
    // filed again. Rejected filings (2 and 4) do not block a new attempt.
    const known = [
      ...filings.where({ carNumber, passItemCode, status: [0, 1] }),
      ...cards.where({ carNumber, passItemCode }),
    ]
    // Blocks a new period that begins before an existing one has ended. With a card valid to 31
    // December, a start in June of that year is refused, but 1 January of the next year passes.
    if (known.some(other => (other.endTime ?? '') >= beginTime)) refuse('该车辆已备案，请勿重复提交')
    const filer = { companyId, companyName, itemCode, itemName, name: trueName, phone: telephone }
    const unreviewed = { status: 0, verifyUserName: null, verifyTime: null, reason: null }
    // `filer` and `unreviewed` are spread after the form data, so a submitted form cannot set its
    // own company, status or reviewer.
    filings.add({ ...call.input, note: call.input.note || null, ...filer, ...unreviewed, createTime: now() })
  },
  findPageList: call => page(filings.where({ companyId: bondedCaller(call).companyId }), call.input),
  findById: call => {
    const { companyId, userType } = bondedCaller(call)
    const filing = filings.get(call.id)
    // Operations staff can open any filing by id, although `findPageList` shows them only those of
    // their own company.
    return userType === '2' || filing.companyId === companyId ? filing : refuse('无权查看该备案')
  },
  findAppPageListByVerify: call => {
    bondedCaller(call, '2')
    const { status, noEqStatus, keyword } = call.input
    // Both sides are turned into text so that a number and its text form match. A missing
    // `noEqStatus` becomes 'undefined', which equals no status, so nothing is left out.
    const found = filings.where({ status }).filter(row => String(row.status) !== String(noEqStatus))
    return page(
      found.filter(row => mentions(keyword, row.carNumber)),
      call.input,
    )
  },
  check: call => {
    const { trueName } = bondedCaller(call, '2')
    const { status, verifyNote, ids } = call.input
    // Every chosen filing is fetched and tested before any is changed, so the batch is reviewed as
    // a whole or not at all.
    const chosen = ids.map(id => filings.get(id))
    // This call can only pass a filing on to the second review (1) or send it back (2); it cannot
    // approve it finally.
    if (![1, 2].includes(status)) refuse('审核结果有误')
    if (chosen.some(row => row.status !== 0)) refuse('所选记录已被审核，请刷新')
    const review = { status, reason: verifyNote || null, verifyUserName: trueName, verifyTime: now() }
    for (const row of chosen) Object.assign(row, review)
  },
})

resource(parkingApi, {
  // Callers other than operations staff get 0 here instead of a refusal, unlike in `getCardNum`.
  getRegistered: call => ({
    unauditedNum: bondedCaller(call).userType === '2' ? filings.where({ status: 0 }).length : 0,
  }),
  getCardNum: call => {
    bondedCaller(call, '2')
    const validNum = cards.rows.filter(isValid).length
    return { totalNum: cards.rows.length, validNum, invalidNum: cards.rows.length - validNum }
  },
})

resource(cardApi, {
  getPersonCardList: call => {
    const { keyword, cardType } = call.input
    const own = cards.where({ companyId: bondedCaller(call, '1', '2').companyId, cardType })
    return page(
      own.filter(card => mentions(keyword, card.carNumber, card.userName)),
      call.input,
    )
  },
  // Removes the card for good, while its filing stays at status 3. The company check applies to
  // operations staff too.
  cancelPersonCard: call => {
    if (cards.get(call.id).companyId !== bondedCaller(call, '1', '2').companyId) refuse('只能取消本企业的备案')
    cards.remove(call.id)
  },
})

steps('保税区车辆备案', filings, row => `${row.carNumber} ${row.companyName}`, {
  初审通过: {
    when: row => row.status === 0,
    run: row => Object.assign(row, { status: 1, verifyUserName: people.zhou.name, verifyTime: now() }),
  },
  复审通过: {
    when: row => row.status === 1,
    // `Object.assign` returns the updated row, which `cardOf` then turns into a card. The move
    // from 1 to 3 closes this step for the row, so a filing gets one card only.
    run: row => cards.add(cardOf(Object.assign(row, { status: 3, reason: '同意备案' }))),
  },
  复审驳回: statusStep('status', 1, 4, { ask: '审批意见', keptIn: 'reason' }),
})
