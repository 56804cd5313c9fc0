import { reactive, watch } from 'vue'
import * as activity from '@/api/activity'
import * as message from '@/api/message'
import * as tenantAnnouncement from '@/api/tenantAnnouncement'
import { reloadSession } from '@/common/session'
import { afterPaint, doWithout, onAppEvent, setBadge } from '@/platform'
import { useRootStore, useUserStore } from '@/store'
import { withoutToast, type RequestOptions } from '@/util/request'
import { sameUser } from '@/store/sameUser'

type Section<Row> = Row[] | null | undefined
type Announcements = Section<tenantAnnouncement.TenantAnnouncement>

/** A section is undefined until it has loaded, and null if it failed and has no older rows to show. */
const nothingYet = () => ({
  swiperOriginList: undefined as Announcements,
  noticeData: undefined as Announcements,
  activityList: undefined as Section<activity.ParkActivity>,
  newsArray: undefined as Announcements,
  /**
   * For the message "截至…,共有…条更新！": how many items are new since the user last closed it. Undefined if the message is
   * not shown.
   */
  tipsTempResult: undefined as tenantAnnouncement.UpdateSummary | undefined,
  msgNums: 0,
})
type SectionName = 'swiperOriginList' | 'noticeData' | 'activityList' | 'newsArray'

const page = { pageNum: 1, pageSize: 5 }

/** The sections of the classic home. Each loads by itself, so that a slow or failed one does not delay the others. */
export function useHomeData() {
  const session = useUserStore()
  const state = reactive(nothingYet())
  let round = 0

  async function countMessages() {
    const isWanted = sameUser()
    const { data } = await message.messageNums()
    if (!isWanted()) return
    state.msgNums = Number(data ?? 0)
    void setBadge(state.msgNums)
  }

  async function initHomeData(options?: RequestOptions) {
    const ownRound = ++round
    /**
     * Hands the answer to `accept`, or undefined after a failure. Does nothing if `initHomeData` has been called again
     * meanwhile, perhaps for another area.
     */
    const take = async <Value>(reply: Promise<Value>, accept: (value: Value | undefined) => void) => {
      const value = await reply.catch(doWithout)
      if (ownRound === round) accept(value)
    }
    /**
     * While a section reloads, its old rows stay. If it has none because it failed to load, it shows as loading again.
     */
    function fill(name: SectionName, rows: Promise<unknown[]>) {
      state[name] ??= undefined
      return take(rows, answer => Object.assign(state, { [name]: answer ?? state[name] ?? null }))
    }
    const area = { areaId: session.areaid, tenantId: session.tenantid }
    const announcements = (dicId: string, position?: number) =>
      tenantAnnouncement.list({ ...area, ...page, dicId, position }, options).then(({ data }) => data?.list ?? [])

    void take(tenantAnnouncement.findUnConfirmInfo({ areaId: area.areaId }), reply => {
      state.tipsTempResult = reply && reply.data?.total > 0 ? reply.data : undefined
    })
    countMessages().catch(doWithout)
    await Promise.all([
      fill('swiperOriginList', announcements('4', 0)),
      fill(
        'noticeData',
        tenantAnnouncement.findAllList({ ...area, ...page, dicId: '1' }, options).then(({ data }) => data ?? []),
      ),
      fill(
        'activityList',
        activity
          .list({ pageNum: 1, pageSize: 10, verifyStatus: 1, time: Date.now() }, options)
          .then(({ data }) => data?.list ?? []),
      ),
      fill('newsArray', announcements('2')),
    ])
  }

  /**
   * Loads the sections of the home, and at the same time areas, user and menus. Answers false if areas, user or menus
   * did not load. If the user's area changes meanwhile, the watcher of `areaid` loads the sections again.
   */
  async function downCallback(ofMenus?: RequestOptions) {
    const [menus] = await Promise.allSettled([reloadSession(ofMenus), initHomeData()])
    return menus.status === 'fulfilled'
  }

  function closeNotice() {
    const summary = state.tipsTempResult
    state.tipsTempResult = undefined
    if (summary) tenantAnnouncement.confirmInfo({ areaId: session.areaid, ...summary }).catch(doWithout)
  }

  onAppEvent('refreshMsgCount', () => countMessages().catch(doWithout))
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
    // At a start in the background, the app comes to the foreground once without having left it: `downCallback` below
    // loads the home then.
    ({ flag }, before) => {
      if (flag === '2' && before.flag === '3') void initHomeData(withoutToast)
    },
  )
  // First paint the home with the menus that the phone has stored, then load everything anew. If areas or menus fail to
  // load, no toast says so, since the stored ones stay.
  void afterPaint().then(() => downCallback(withoutToast))

  return { state, downCallback, closeNotice }
}
