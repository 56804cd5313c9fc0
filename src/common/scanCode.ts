import * as activity from '@/api/activity'
import * as activitySign from '@/api/activitySign'
import * as mpBodyBuilding from '@/api/mpBodyBuilding'
import { openPage, runStep, scanCode, stayingHere, toast, type DeviceError } from '@/platform'
import { useThemeStore, useUserStore } from '@/store'
import { answerTo } from './answerTo'
import { isManagerPhone } from './checks'
import { isCode } from './codeTable'
import { readTime } from './dates'
import type { ScanHandoff } from './messages/scan'
import { askUser, userConfirms } from './modal'

/** The fields of a scanned code, which are joined by "-" in its text. The first one says what kind of code it is. */
type Fields = (string | undefined)[]

const tell = (title: string, content: string) =>
  askUser({ title, content, showCancel: false, confirmColor: useThemeStore().sPrimaryColor })

/**
 * The text of the code that the camera reads. Undefined if it reads none; a message then says that the scan was
 * cancelled or has failed.
 */
export const readCode = (options?: { onlyQr: boolean }) =>
  scanCode(options).catch((error: DeviceError) => {
    if (error.kind === 'cancelled') toast('取消扫码')
    else void tell('扫码失败', '请确保二维码有效且非外部二维码')
    return undefined
  })

let isScanning = false

/**
 * Opens the camera, and then does what the scanned code is for: opens a page, or checks the user in at an activity.
 * `types` lists the kinds of codes to accept (keys of `handlers`), by default all. Other kinds are ignored.
 */
export async function scan(types?: readonly string[]) {
  if (isScanning) return
  isScanning = true
  const text = await readCode({ onlyQr: true })
  isScanning = false
  if (text !== undefined) await handlerCode(text, types)
}

/** Turns the 14 digits of a time in a code, "yyyyMMddHHmmss", into a date text. */
export const getFormatDatetime = (digits = '') =>
  /^\d{14}/.test(digits) ? digits.replace(/^(....)(..)(..)(..)(..)(..).*/, '$1/$2/$3 $4:$5:$6') : ''

/** Whether people can check in at an activity now: from `minutesEarly` minutes before its start until its end. */
export function signWindow([, , from, to, minutesEarly]: Fields, now = Date.now()): 'early' | 'open' | 'over' {
  const [start, end] = [from, to].map(digits => readTime(getFormatDatetime(digits))?.getTime() ?? NaN)
  const opening = start! - Number(minutesEarly) * 60_000
  if (Number.isNaN(opening + end!) || now >= end!) return 'over'
  return now < opening ? 'early' : 'open'
}

function isSignTime(fields: Fields) {
  const state = signWindow(fields)
  if (state === 'early') toast('时间太早了,还不能签到哦')
  if (state === 'over') toast('活动已结束,下次记得早点来')
  return state === 'open'
}

const handoff = (fields: Fields, codeContent: string): ScanHandoff => ({
  id: fields[1] ?? '',
  codeContent,
  from: 'scan',
})

async function handleActivity(fields: Fields) {
  if (!isSignTime(fields)) return
  const id = fields[1] ?? ''
  const isStillHere = stayingHere()
  const request = { activityId: id, phone: useUserStore().userInfo.phone }
  const { data: outcome } = await runStep(() => activitySign.save(request), '正在签到')
  if (isCode(outcome, 1)) toast('签到成功', { icon: 'success' })
  if (isCode(outcome, -1)) toast('您已经签到过了，无需重复签到！')
  const title = '您还未报名此活动'
  if (!isStillHere()) return isCode(outcome, 0) && toast(title)

  const asksFirst = { title, content: '现在前往报名吗?', confirmColor: useThemeStore().sPrimaryColor }
  if (isCode(outcome, 1) || (isCode(outcome, 0) && (await userConfirms(asksFirst)))) {
    await openPage('/pages/discover/activity/detail', { send: { channel2_activity_detail: { id } } })
  }
}

const handlerEpidemic = (fields: Fields) =>
  openPage('/pages/home/epidemic-situation/index', { send: { 'visitor-address': { passAddress: fields[4] } } })

async function handGymSign(fields: Fields, text: string) {
  const reply = await answerTo(mpBodyBuilding.findById({ modelId: fields[1] ?? '' }))
  if (!reply) return
  if (!reply.data) return void tell('记录不存在', '该记录数据不存在！')
  if (!isManagerPhone(reply.data.managerPhone, useUserStore().userInfo.phone)) {
    return void tell('权限不足', '没有权限核销该预约记录！')
  }
  await openPage('/pages/enterprise/gym-reservation-manage/reserve-records/detail', {
    send: { 'channel2_gym-reservation-manage_detail': handoff(fields, text) },
  })
}

async function handleActivitySign(fields: Fields, text: string) {
  const { nickName, phone } = useUserStore().userInfo
  const reply = await answerTo(activity.getInfo({ id: fields[5], userName: nickName }))
  if (!reply) return
  if (!reply.data) return void tell('活动记录不存在！', '该活动记录不存在，无法签到！')
  if (!isManagerPhone(reply.data.managerPhone, phone)) {
    return void tell('没有管理权限', '您不是活动管理员，没有扫码签到权限！')
  }
  if (!isSignTime(fields)) return
  await openPage('/pages/discover/activity/enroll-manager', {
    send: { 'channel2_activity_enroll-manager': { ...handoff(fields, text), activityInfo: reply.data } },
  })
}

const handleGoodsApply = (fields: Fields) =>
  openPage('/pages/enterprise/goods-apply-manage/detail', { query: { pageType: 'scanCode', modelId: fields[1] } })

const handleAssetManage = (fields: Fields) =>
  openPage('/pages/enterprise/asset-manage/detail', { query: { pageType: 'scanCode', modelId: fields[1] } })

const handParkSign = (fields: Fields, text: string) =>
  openPage('/pages/service/park-reservation/write-off', {
    send: { 'park-reservation-write-off': handoff(fields, text) },
  })

const handlers: Record<string, (fields: Fields, text: string) => unknown> = {
  111: handleActivity,
  222: handlerEpidemic,
  333: handGymSign,
  444: handleActivitySign,
  555: handleGoodsApply,
  666: handleAssetManage,
  999: handParkSign,
}

export async function handlerCode(text: string, types: readonly string[] = Object.keys(handlers)) {
  // Codes of the park begin with digits and "-". The "-" alone is no proof, since a web address may contain one, too.
  if (!/^\d+-/.test(text)) return void tell('不能识别的二维码', '暂不支持扫描外部二维码')
  const fields = text.split('-')
  if (types.includes(fields[0])) await handlers[fields[0]]?.(fields, text)
}
