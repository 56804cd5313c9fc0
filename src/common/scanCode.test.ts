/*
 * Checks what scanning a code leads to: a page, a dialog, a toast or nothing. Most tests skip the
 * camera and pass the code's text straight to `handlerCode`, with a fixed clock and a made-up
 * backend. They then look at the top page, the dialog and the requests that were sent. The last
 * test runs `scan` itself and closes the scanner by cancelling its open question.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { registerRoutes, relaunch, topPage } from '@/platform'
import { cancelQuestion, questions } from '@/platform/asking'
import { useUserStore } from '@/store'
import { modal } from './modal'
import { handlerCode, scan, signWindow } from './scanCode'

/** What the backend answers, and what it was asked. */
const backend = vi.hoisted(() => ({ data: undefined as unknown, asked: [] as unknown[] }))
/**
 * Shared by the three mocked requests, so a test sets `backend.data` to whatever its kind of code
 * asks for. It has to be hoisted because `vi.mock` runs before the ordinary constants of the
 * module exist.
 */
const answer = vi.hoisted(() => async (input: unknown) => {
  backend.asked.push(input)
  return { code: 200, msg: '', data: backend.data }
})
vi.mock('@/api/activitySign', () => ({ save: answer }))
vi.mock('@/api/activity', () => ({ getInfo: answer }))
vi.mock('@/api/mpBodyBuilding', () => ({ findById: answer }))

const home = '/pages/tabBars/home'
const activity = '/pages/discover/activity/detail'
const booking = '/pages/enterprise/gym-reservation-manage/reserve-records/detail'
const signIn = '/pages/discover/activity/enroll-manager'
const asset = '/pages/enterprise/asset-manage/detail'
registerRoutes(
  [home, activity, booking, signIn, asset, '/pages/home/epidemic-situation/index'].map(path => ({
    path,
    load: async () => ({ default: {} }),
    isTabBar: path === home,
  })),
)

/**
 * Months count from 0, so this is 28 November, 09:30. It is exactly the first moment of `open`,
 * which starts at 10:00 and admits people 30 minutes early; `over` ended the day before.
 */
const now = new Date(2026, 10, 28, 9, 30)
const open = '20261128100000-20261128120000-30'
const over = '20261127100000-20261127120000-30'

beforeEach(async () => {
  // Fakes the date but leaves the timers real, since `expect.poll` needs them to go on checking.
  vi.useFakeTimers({ now, toFake: ['Date'] })
  setActivePinia(createPinia())
  useUserStore().userInfo.phone = '13800138001'
  Object.assign(backend, { data: undefined, asked: [] })
  // Closes a dialog that an earlier test may have left open. Otherwise the checks of
  // `modal.state.isOpen` would see the old one.
  modal.answer('')
  await relaunch(home)
})

// The opening moment belongs to the window, the end does not. A start at 10:00:00 less 30 minutes
// gives 09:30:00, which is now, so "open"; a start at 10:00:01 gives 09:30:01, so "early". Times
// that cannot be read become NaN and count as "over".
test.each([
  ['at the first minute', '20261128100000', '20261128120000', '30', 'open'],
  ['one second earlier', '20261128100001', '20261128120000', '30', 'early'],
  ['just before the end', '20261128080000', '20261128093001', '0', 'open'],
  ['at the end', '20261128080000', '20261128093000', '0', 'over'],
  ['on a day that does not exist', '20261131100000', '20261201120000', '30', 'over'],
  ['without times', undefined, undefined, undefined, 'over'],
])('people can sign in at an activity only within its time window: %s', (_, start, end, early, expected) => {
  expect(signWindow(['111', '1', start, end, early], now.getTime())).toBe(expected)
})

const managed = { managerPhone: '13600227719、13800138001' }
// Each row holds the code's text, the backend's data, the page expected on top and the title of
// the dialog, empty if none is open. For a sign-in, the data is the outcome: 1 is done, 0 is not
// signed up. In a 444 code the activity's id is the last field, here 7. The last row has a code
// that is over, yet expects the dialog about the missing record, because the record and the
// manager are checked before the time.
test.each([
  ['no code of the park', 'https://my-shop.example', undefined, home, '不能识别的二维码'],
  ['an unknown type', '777-1', undefined, home, ''],
  ['a sign-in that is over', `111-1-${over}`, 1, home, ''],
  ['a sign-in', `111-1-${open}`, 1, activity, ''],
  ['a sign-in without sign-up', `111-1-${open}`, 0, home, '您还未报名此活动'],
  ['a booking of the own club', '333-1', managed, booking, ''],
  ['a booking of another club', '333-1', { managerPhone: '13600227719' }, home, '权限不足'],
  ['a booking that is gone', '333-1', null, home, '记录不存在'],
  ['a participant', `444-1-${open}-7`, managed, signIn, ''],
  [
    "a participant of another manager's activity",
    `444-1-${open}-7`,
    { managerPhone: '13600227719' },
    home,
    '没有管理权限',
  ],
  ['a participant after the end', `444-1-${over}-7`, managed, home, ''],
  ['a participant of an activity that is gone', `444-1-${over}-7`, null, home, '活动记录不存在！'],
])('%s', async (_, text, data, page, title) => {
  backend.data = data
  let isOver = false
  void handlerCode(text).then(() => (isOver = true))
  // If `handlerCode` asks the user a question, it settles only after the answer. So wait until it has settled or a
  // dialog is open.
  await expect.poll(() => isOver || modal.state.isOpen).toBe(true)
  expect(topPage.value?.route.path).toBe(page)
  expect(modal.state.isOpen ? modal.state.look.title : '').toBe(title)
})

test('a sign-in that is answered after the user has gone to another page shows a toast and opens no page', async () => {
  backend.data = 1
  // Not awaited yet: `handlerCode` runs synchronously up to the request and has noted the present
  // page by then. The relaunch below therefore counts as leaving that page.
  const scanned = handlerCode(`111-1-${open}`)
  await relaunch(asset)
  await scanned
  expect(topPage.value?.route.path).toBe(asset)
  expect(document.querySelector('.van-toast')?.textContent).toBe('签到成功')
})

test('after the end of an activity, scanning its code sends no sign-in to the backend', async () => {
  await handlerCode(`111-1-${over}`)
  expect(backend.asked).toEqual([])
})

test('the id in a scanned code reaches the opened page unchanged, even if it contains a "&"', async () => {
  // If the id were put into the address without encoding, its "&" would start a second `pageType`
  // with the value "x".
  await handlerCode('666-1&pageType=x')
  expect(topPage.value).toMatchObject({
    route: { path: asset },
    query: { pageType: 'scanCode', modelId: '1&pageType=x' },
  })
  await relaunch(home)
  backend.data = managed
  await handlerCode('333-5')
  expect(topPage.value?.received[0]?.payload).toEqual({ id: '5', codeContent: '333-5', from: 'scan' })
})

test('a scan that accepts only some kinds of codes ignores all others', async () => {
  // 666 is a known kind but not in the list, so neither its page nor the dialog for foreign codes
  // may appear.
  await handlerCode('666-1', ['111', '222', '333', '444'])
  expect(topPage.value?.route.path).toBe(home)
  expect(modal.state.isOpen).toBe(false)
})

test('two quick taps open only one scanner; after it has closed, a tap opens the scanner again', async () => {
  // The second turn proves that the first scan has released its lock. Were `isScanning` still
  // true, both taps would return at once and no question would be open.
  for (let turn = 0; turn < 2; turn += 1) {
    const taps = [scan(), scan()]
    expect(questions).toHaveLength(1)
    cancelQuestion()
    await Promise.all(taps)
  }
})
