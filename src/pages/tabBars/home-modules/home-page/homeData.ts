import { reactive, watch } from 'vue'
import * as activity from '@/api/activity'
import * as message from '@/api/message'
import * as tenantAnnouncement from '@/api/tenantAnnouncement'
import { reloadSession } from '@/common/session'
import { afterPaint, doWithout, onAppEvent, setBadge } from '@/platform'
import { useRootStore, useUserStore } from '@/store'

type Announcements = tenantAnnouncement.TenantAnnouncement[]

/** What is not there yet is undefined; what could not be had is empty. */
const nothingYet = () => ({
  swiperOriginList: undefined as Announcements | undefined,
  noticeData: undefined as Announcements | undefined,
  activityList: undefined as activity.ParkActivity[] | undefined,
  newsArray: undefined as Announcements | undefined,
  /** What is new since the user last closed the update bar. */
  tipsTempResult: undefined as tenantAnnouncement.UpdateSummary | undefined,
  msgNums: 0,
  /** None of the sections could be had. */
  isLost: false,
})

const page = { pageNum: 1, pageSize: 5 }

/** The sections of the classic home, each with its own fate: a slow or failed one holds no other back. */
export function useHomeData() {
  const session = useUserStore()
  const state = reactive(nothingYet())
  let round = 0

  const setMessages = (count: number) => {
    state.msgNums = count
    void setBadge(count)
  }
  const loadMessageNums = () =>
    message.messageNums().then(
      ({ data }) => data ?? 0,
      () => 0,
    )

  async function initHomeData() {
    const ownRound = ++round
    if (state.isLost) Object.assign(state, nothingYet())
    /** Answers of an earlier round, of another area perhaps, come too late. Tells whether there was one at all. */
    const take = async <Value>(reply: Promise<Value>, accept: (value: Value | undefined) => void) => {
      const answer = await reply.then(
        value => ({ value }),
        () => undefined,
      )
      if (ownRound === round) accept(answer?.value)
      return answer !== undefined
    }
    const area = { areaId: session.areaid, tenantId: session.tenantid }
    const announcements = (dicId: string, position?: number) =>
      tenantAnnouncement.list({ ...area, ...page, dicId, position }).then(({ data }) => data.list ?? [])

    void take(tenantAnnouncement.findUnConfirmInfo({ areaId: area.areaId }), reply => {
      state.tipsTempResult = reply && reply.data?.total > 0 ? reply.data : undefined
    })
    void take(loadMessageNums(), (count = 0) => setMessages(count))
    const answers = await Promise.all([
      take(announcements('4', 0), list => {
        state.swiperOriginList = list ?? []
      }),
      take(tenantAnnouncement.findAllList({ ...area, ...page, dicId: '1' }), reply => {
        state.noticeData = reply?.data ?? []
      }),
      take(activity.list({ pageNum: 1, pageSize: 10, verifyStatus: 1, time: Date.now() }), reply => {
        state.activityList = reply?.data?.list ?? []
      }),
      take(announcements('2'), list => {
        state.newsArray = list ?? []
      }),
    ])
    if (ownRound === round) state.isLost = !answers.includes(true)
  }

  /**
   * Content and menus come side by side; should the user's area be gone, the new one loads by itself. Answers whether
   * area and menus could be had.
   */
  async function downCallback() {
    const [menus] = await Promise.allSettled([reloadSession(), initHomeData()])
    return menus.status === 'fulfilled'
  }

  function closeNotice() {
    const summary = state.tipsTempResult
    state.tipsTempResult = undefined
    if (summary) tenantAnnouncement.confirmInfo({ areaId: session.areaid, ...summary }).catch(doWithout)
  }

  onAppEvent('refreshMsgCount', async () => setMessages(await loadMessageNums()))
  watch(
    () => session.areaid,
    () => {
      Object.assign(state, nothingYet())
      if (session.token) void initHomeData()
    },
  )
  const root = useRootStore()
  watch(
    () => root.vuex_running_status,
    ({ flag, showCount }) => {
      if (flag === '2' && showCount > 1) void initHomeData()
    },
  )
  // The menus are known from the last time and come first.
  void afterPaint().then(downCallback)

  return { state, downCallback, closeNotice }
}
