import { computed, watch } from 'vue'
import { useRecord } from '@/components/loaded-view/useRecord'
import { followSteps } from '@/components/paged-list/followSteps'
import { onAppEvent, runStep, toast, usePage } from '@/platform'
import { useUserStore } from '@/store'
import { lastStep } from '@/util/lastStep'
import { inBackground, isInBackground } from '@/util/request'
import { sequenceOf } from '@/util/sequence'
import { blankFilter } from './filter'
import { listScope, type AssetRegister } from './register'
import { useTicks } from './useTicks'

/**
 * The list of assets. It shows one page at a time, which the user turns by a paging bar. `usePagedList` cannot do that:
 * it adds each further page below the rows.
 *
 * - When the list opens, and when the user turns the page or searches, the new rows are shown from the top, nothing is
 *   ticked, and a notice gives the number of assets. If they do not load, the old ones stay.
 * - After a step of the user, the shown page loads again in the background: place and ticks stay. The list goes to page 1
 *   only for a new asset, since the newest ones come first, or if the step has left the shown page empty.
 *
 * `toTop` scrolls to the first row.
 */
export function useAssetList(register: AssetRegister, toTop: () => void) {
  const page = usePage()
  const session = useUserStore()
  /** What was requested last. If that fails, the old rows stay, and `shown.value.query` still tells which these are. */
  let asked = { search: blankFilter(), pageNum: 1, pageSize: 50 }

  const shown = useRecord(async () => {
    const query = asked
    const isQuiet = isInBackground()
    const { search, ...paging } = query
    const reply = await register.api.findPageList({
      ...search,
      ...paging,
      ...listScope(register),
      phone: session.userInfo.phone,
    })
    return { ...reply, data: { query, isQuiet, rows: reply.data?.data ?? [], total: Number(reply.data?.total ?? 0) } }
  })
  const rows = computed(() => shown.value?.rows ?? [])
  const ticks = useTicks(() => rows.value.map(({ id }) => id))
  watch(rows, () => {
    // Keep place and ticks when the list reloads after a step, and let the notice of that step stand.
    if (shown.value?.isQuiet) return
    toTop()
    ticks.keys.value = []
    if (page.isOnTop()) toast(`共${shown.value?.total}条资产`)
  })

  let underWay: Promise<unknown> | undefined
  /** Loads the shown page again, or with a `change` another one. */
  function load(change: Partial<typeof asked> = {}) {
    asked = { ...(shown.value?.query ?? asked), ...change }
    return (underWay = shown.reload())
  }

  onAppEvent('reloadAssetManageRecord', async ({ isNew }) => {
    // After an edit, `followSteps` loads the list again.
    if (!isNew) return
    const before = shown.value
    await inBackground(() => load({ pageNum: 1 }))
    // The form still covers the list, which cannot scroll until it is back on the screen.
    if (shown.value !== before && (await page.whenOnTop())) toTop()
  })
  /** Whether the user has taken a step since the shown page was requested. */
  const isOld = () => !!shown.value && sequenceOf(shown.value) < lastStep.value
  followSteps(isOld, async () => {
    // Let pages load that were requested meanwhile: they may be new enough, and another request would cancel them.
    let awaited: typeof underWay
    while (awaited !== underWay) await (awaited = underWay)
    if (!isOld()) return
    await inBackground(load)
    // The step may have left this page empty, for instance if its only asset no longer matches the search.
    if (!rows.value.length && asked.pageNum > 1) await inBackground(() => load({ pageNum: 1 }))
  })

  return {
    /** The shown page, and the `query` to which it is the answer. */
    shown,
    rows,
    ticks,
    /** Loads another page, also of a new search or size, and shows a loader meanwhile. */
    turnTo: (change: Partial<typeof asked>) => runStep(() => load(change), '加载中'),
  }
}
