import { reactive, watch } from 'vue'
import * as activity from '@/api/activity'
import * as message from '@/api/message'
import * as tenantAnnouncement from '@/api/tenantAnnouncement'
import { reloadSession } from '@/common/session'
import { afterPaint, doWithout, onAppEvent, setBadge } from '@/platform'
import { useRootStore, useUserStore } from '@/store'
import { lastStep } from '@/util/lastStep'
import { withoutToast, type RequestOptions } from '@/util/request'
import { nextSequence } from '@/util/sequence'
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
  /** The latest request for each part of the state: answers to earlier ones, perhaps for another area, are ignored. */
  const latest = new Map<keyof typeof state, Promise<unknown>>()
  /** The sequence number of the request that brought the activities. */
  let activitiesSequence = 0

  async function countMessages() {
    const isWanted = sameUser()
    const { data } = await message.messageNums()
    if (!isWanted()) return
    state.msgNums = Number(data ?? 0)
    void setBadge(state.msgNums)
  }

  /** Hands the answer to `accept`, or undefined after a failure, unless the same was requested again meanwhile. */
  async function take<Value>(name: keyof typeof state, reply: Promise<Value>, accept: (value?: Value) => void) {
    latest.set(name, reply)
    const value = await reply.catch(doWithout)
    if (latest.get(name) === reply) accept(value)
  }

  /**
   * A section that loads again keeps its old rows. If it has none because it failed (null), it becomes undefined, which
   * shows it as loading.
   */
  function fill(name: SectionName, rows: Promise<unknown[]>) {
    state[name] ??= undefined
    return take(name, rows, answer => Object.assign(state, { [name]: answer ?? state[name] ?? null }))
  }

  function loadActivities(options?: RequestOptions) {
    const sequence = nextSequence()
    const reply = activity.list({ pageNum: 1, pageSize: 10, verifyStatus: 1, time: Date.now() }, options)
    return fill(
      'activityList',
      reply.then(({ data }) => {
        activitiesSequence = sequence
        return data?.list ?? []
      }),
    )
  }

  /** Loads the activities again if the user has taken a step since: their cards say who has signed up. */
  function renewActivities() {
    if (activitiesSequence < lastStep.value) void loadActivities(withoutToast)
  }

  async function initHomeData(options?: RequestOptions) {
    const area = { areaId: session.areaid, tenantId: session.tenantid }
    const announcements = (dicId: string, position?: number) =>
      tenantAnnouncement.list({ ...area, ...page, dicId, position }, options).then(({ data }) => data?.list ?? [])

    void take('tipsTempResult', tenantAnnouncement.findUnConfirmInfo({ areaId: area.areaId }), reply => {
      state.tipsTempResult = reply && reply.data?.total > 0 ? reply.data : undefined
    })
    countMessages().catch(doWithout)
    await Promise.all([
      fill('swiperOriginList', announcements('4', 0)),
      fill(
        'noticeData',
        tenantAnnouncement.findAllList({ ...area, ...page, dicId: '1' }, options).then(({ data }) => data ?? []),
      ),
      loadActivities(options),
      fill('newsArray', announcements('2')),
    ])
  }

  /**
   * Loads the sections of the home, and at the same time areas, user and menus. Returns false if areas, user or menus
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

  return { state, downCallback, closeNotice, renewActivities }
}
