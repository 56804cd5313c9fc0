/*
 * Checks how the home's sections load, fail, reload and follow the chosen area. Requests end in a
 * stubbed `fetch`, which looks up its reply in `answers` at the time of each request, so a test
 * can change the backend's behaviour midway by replacing an entry. Most rows carry the requested
 * area as their id, and `ids` reduces the state to these ids, which shows for which area a section
 * was loaded.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AreaInfo } from '@/api/types'
import { useRootStore, useUserStore } from '@/store'
import { noteStep } from '@/util/lastStep'
import { connectRequests } from '../../../../../test/requests'
import { useHomeData } from './homeData'

/** What the backend answers. Each key is the end of a request's path; `area` is the area in the request's header. */
let answers: Record<string, (area: string) => unknown>

/**
 * The id repeats the area from the request's header, so an answer for the wrong area shows up in
 * the comparison.
 */
const rows = (area: string) => ({ list: [{ id: area }] })
/**
 * The scope holds the watchers and computed values that `useHomeData` may create, as no component
 * is mounted here.
 */
const openData = () => effectScope().run(useHomeData)!
const open = () => openData().state
/**
 * Passes null and undefined through unchanged: null is a section that failed, undefined one that
 * is still loading.
 */
const ids = ({ activityList, newsArray, noticeData }: ReturnType<typeof open>) =>
  [activityList, newsArray, noticeData].map(list => list && list.map(({ id }) => id))

beforeEach(() => {
  // A fresh store for each test keeps the area or running status set by one test out of the next.
  setActivePinia(createPinia())
  const areaList = ['A', 'B'].map(id => ({ id, tenantId: 'T' }) as AreaInfo)
  Object.assign(useUserStore(), { token: 'token', areaid: 'A', tenantid: 'T', areaList })
  connectRequests()
  answers = {
    getAreaOption: () => areaList,
    managerAndAuthenticateByVersion: () => ({ menuList: [], enterpriseInfo: [], userInfo: {} }),
    'activity/list': rows,
    'tenantAnnouncement/list': rows,
    findAllList: area => [{ id: area }],
    messageNums: () => 3,
    findUnConfirmInfo: () => ({ total: 0 }),
  }
  vi.stubGlobal('fetch', async (address: string, { headers }: { headers: HeadersInit }) => {
    const end = Object.keys(answers).find(name => new URL(address).pathname.endsWith(name))!
    // An answer may be a promise, which lets a test hold a request open. If it comes to undefined,
    // the reply has code 300 and counts as a failure.
    const data = await answers[end]!(new Headers(headers).get('areaid') ?? '')
    return Response.json(data === undefined ? { code: 300, msg: '' } : { code: 200, data })
  })
})

test('a failed section counts as loading during a retry, and a section that has rows keeps them if a reload fails', async () => {
  const works = answers
  answers = { ...works, 'activity/list': () => undefined, messageNums: () => undefined }
  const { state, downCallback } = openData()
  await expect.poll(() => ids(state)).toEqual([null, ['A'], ['A']])
  answers = works
  const retry = downCallback()
  // Read before the retry is awaited: the failed section must go from null back to undefined at
  // once, while the others keep their rows.
  expect(ids(state)).toEqual([undefined, ['A'], ['A']])
  await retry
  expect([...ids(state), state.msgNums]).toEqual([['A'], ['A'], ['A'], 3])
  // Now every request fails, yet the rows and the message count of 3 must stay.
  answers = Object.fromEntries(Object.keys(works).map(name => [name, () => undefined]))
  await downCallback()
  expect([...ids(state), state.msgNums]).toEqual([['A'], ['A'], ['A'], 3])
})

test('a refresh that does not bring area and menus counts as failed, but still brings the sections', async () => {
  const { state, downCallback } = openData()
  await expect.poll(() => ids(state)).toEqual([['A'], ['A'], ['A']])
  expect(await downCallback()).toBe(true)
  // Only this request fails. The refresh resolves to false because of it, but the notices still
  // change to "new".
  answers.managerAndAuthenticateByVersion = () => undefined
  answers.findAllList = () => [{ id: 'new' }]
  expect(await downCallback()).toBe(false)
  expect(ids(state)[2]).toEqual(['new'])
})

test('when the user returns after a step, the activities load again', async () => {
  const { state, renewActivities } = openData()
  await expect.poll(() => ids(state)).toEqual([['A'], ['A'], ['A']])
  answers['activity/list'] = () => rows('new')
  renewActivities()
  // Polling cannot prove that nothing happens, so the test waits a little and then checks that the
  // old rows are still there.
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(ids(state)[0]).toEqual(['A'])
  // Only with a step noted does the same call load the activities again.
  noteStep()
  renewActivities()
  await expect.poll(() => ids(state)).toEqual([['new'], ['A'], ['A']])
})

test('after a change of area, a late answer for the former area is ignored', async () => {
  let answerLate = () => {}
  // Only requests for area A hang; those for B are answered at once.
  answers['activity/list'] = area =>
    area === 'B'
      ? rows(area)
      : new Promise(resolve => {
          answerLate = () => resolve(rows(area))
        })
  const state = open()
  await expect.poll(() => ids(state)).toEqual([undefined, ['A'], ['A']])
  useUserStore().saveArea('B')
  await expect.poll(() => ids(state)).toEqual([['B'], ['B'], ['B']])
  // The answer for A arrives when B is already shown. Were it accepted, the activities would turn
  // back to "A".
  answerLate()
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(ids(state)).toEqual([['B'], ['B'], ['B']])
})

// Each character of `flags` is one running status. In "13232", two returns follow the load at the
// start, so 1 + 2 = 3. In "12", the app comes into sight for the first time, which is no return,
// so the count stays 1.
test.each([
  { start: 'the app starts in sight, and the user leaves it twice', flags: '13232', expected: 3 },
  { start: 'the app starts in the background', flags: '12', expected: 1 },
])('the home loads once at the start and once at each return: $start', async ({ flags, expected }) => {
  const root = useRootStore()
  let loads = 0
  // The id is the number of loads so far, so seeing "1" below proves that the first load is done
  // before the status changes.
  answers.findAllList = () => [{ id: String((loads += 1)) }]
  const state = open()
  await expect.poll(() => ids(state)[2]).toEqual(['1'])
  for (const flag of flags) {
    root.vuex_running_status = { flag, showCount: 1 }
    // Without a pause, Vue could merge several changes into one, and a return would go unnoticed.
    await new Promise(resolve => setTimeout(resolve, 20))
  }
  expect(loads).toBe(expected)
})
