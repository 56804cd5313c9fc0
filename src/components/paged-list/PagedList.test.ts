/*
 * Tests the loading logic of `usePagedList` together with what `PagedList.vue` draws and how both
 * react to page events. `createList` mounts a list whose requests stay pending in `asked`, so that
 * a test decides when, and in which order, they succeed or fail. The list sends request 0 by
 * itself; a test then starts something, answers the next index, and compares the row ids, the
 * state or the text on the screen. Since `asked[n]!.answer` throws if request n was never sent,
 * the indices also check which requests the list makes.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { PullRefresh } from 'vant'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref, watch } from 'vue'
import { firePage, goBack, openPage, topPage, uncheckedAddress } from '@/platform'
import * as ui from '@/platform/toast'
import type { PageQuery } from '@/util/request'
import { inPage } from '../../../test/inPage'
import PagedList from './PagedList.vue'
import type { PagedListOptions } from './listOptions'
import { usePagedList } from './usePagedList'

interface Row {
  id: string
}
/**
 * `others` and `count` reach the list only through the options `rowsOf` and `totalOf`.
 */
type Reply = { data: Row[] | null; total?: number; others?: Row[]; count?: string } | null

/**
 * Both ends are included: `numbered(10, 12)` gives the ids 10, 11 and 12.
 */
const numbered = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: String(from + index) }))

enableAutoUnmount(afterEach)

/** Creates a list whose requests the test itself answers, in any sequence. */
async function createList(options?: Partial<PagedListOptions<Row, Reply>>) {
  const asked: { page: PageQuery; answer: (reply: Reply) => Promise<unknown>; fail: () => Promise<unknown> }[] = []
  const load = (page: PageQuery) =>
    new Promise<{ code: number; msg: string; data: Reply }>((resolve, reject) => {
      asked.push({
        page,
        // Settling the promise only queues the list's handlers. The flush lets them run, so a test
        // that awaits `answer` or `fail` sees the list after it has dealt with the reply.
        answer: data => (resolve({ code: 200, msg: '', data }), flushPromises()),
        fail: () => (reject({ code: 500, msg: '' }), flushPromises()),
      })
    })
  let list!: ReturnType<typeof usePagedList<Reply>>
  const { view } = await inPage(() => {
    list = usePagedList(load, { empties: 'reply', ...options })
    return () => h(PagedList<Row>, { list: list as never }, { default: ({ row }: { row: Row }) => `[${row.id}]` })
  })
  const page = topPage.value!
  return { asked, list, view, page, ids: () => list.rows.map(row => row.id).join() }
}

test('after a failure, the retry button requests the same page of rows; rows that come twice are shown once', async () => {
  const { asked, list, ids, view } = await createList()
  await asked[0]!.answer({ data: numbered(1, 10), total: 12 })
  void list.loadMore()
  // This second call finds page 2 already on its way and must send nothing, so `asked` holds two
  // requests, not three.
  void list.loadMore()
  expect(asked).toHaveLength(2)
  await asked[1]!.fail()
  expect(view.text()).toContain('加载失败，点击重试')
  await view.find('button.note').trigger('click')
  expect(asked[2]!.page).toEqual({ pageNum: 2, pageSize: 10 })
  // Row 10 is already known, so this page adds only 11 and 12. That makes 12 different rows for a
  // total of 12, which ends the list.
  await asked[2]!.answer({ data: numbered(10, 12), total: 12 })
  expect(ids()).toBe(
    numbered(1, 12)
      .map(row => row.id)
      .join(),
  )
  expect(view.text()).toContain('-- 没有更多了 --')
})

test('if the reply has a count, a page that repeats known rows does not end the list', async () => {
  const { asked, list, ids } = await createList({ size: 2 })
  await asked[0]!.answer({ data: numbered(3, 4), total: 4 })
  void list.loadMore()
  // Still only 2 different rows out of 6 are known. The list must go on to page 3 rather than ask
  // for page 2 again, which would bring the same rows.
  await asked[1]!.answer({ data: numbered(3, 4), total: 6 })
  void list.loadMore()
  expect([list.state.finished, asked[2]?.page.pageNum]).toEqual([false, 3])
  await asked[2]!.answer({ data: numbered(5, 6), total: 6 })
  expect([ids(), list.state.finished]).toEqual(['3,4,5,6', true])

  void list.reload()
  await asked[3]!.answer({ data: numbered(1, 2), total: 6 })
  void list.loadMore()
  // An empty page ends the list although only 2 of 6 rows are known. Otherwise a total that is too
  // high would keep it asking for pages that bring nothing.
  await asked[4]!.answer({ data: [], total: 6 })
  expect(list.state.finished).toBe(true)
})

test('if the reply has no count, a full page of new rows is not the last, but a page without new rows is', async () => {
  const { asked, list } = await createList({ size: 2 })
  await asked[0]!.answer({ data: numbered(1, 2) })
  expect(list.state.finished).toBe(false)
  void list.loadMore()
  await asked[1]!.answer({ data: numbered(1, 2) })
  expect(list.state.finished).toBe(true)
})

test('a refresh replaces the old rows only after all pages have loaded', async () => {
  const { asked, list, ids } = await createList({ size: 2, empties: 'ask' })
  await asked[0]!.answer({ data: numbered(1, 2), total: 4 })
  void list.loadMore()
  // Request 1 belongs to `loadMore`, requests 2 and 3 to this refresh, one for each loaded page.
  // Rows 5 and 6 are held back when request 2 succeeds. When request 3 fails they are dropped, and
  // the four old rows stay without a sign of failure.
  void list.refresh()
  await asked[1]!.answer({ data: numbered(3, 4), total: 4 })
  await asked[2]!.answer({ data: numbered(5, 6), total: 4 })
  expect(ids()).toBe('1,2,3,4')
  await asked[3]!.fail()
  expect([ids(), list.state.loading, list.state.failure]).toEqual(['1,2,3,4', false, ''])

  void list.refresh()
  await flushPromises()
  await asked[4]!.answer({ data: numbered(5, 6), total: 4 })
  await asked[5]!.answer({ data: numbered(7, 8), total: 4 })
  expect(ids()).toBe('5,6,7,8')
})

test('a late answer never replaces that of a newer filter', async () => {
  const tab = ref(0)
  const { asked, ids } = await createList({ reloadsOn: tab })
  tab.value = 1
  await nextTick()
  await asked[1]!.answer({ data: numbered(5, 5), total: 1 })
  // The request for the old tab is answered last, with nine rows. If the list simply took the
  // latest arrival, these would replace row 5.
  await asked[0]!.answer({ data: numbered(1, 9), total: 9 })
  expect(ids()).toBe('5')
})

test.each(['filter', 'search'])('rows from before a new %s turn pale, and go if the new ones do not load', async by => {
  const tab = ref(0)
  const { asked, list, ids, view } = await createList({ reloadsOn: tab })
  await asked[0]!.answer({ data: numbered(1, 10), total: 10 })
  if (by === 'filter') tab.value = 1
  else void list.search()
  await nextTick()
  expect(view.find('.outdated').exists()).toBe(true)
  await asked[1]!.fail()
  // Unlike after a failed reload, the old rows cannot stay: they do not belong to the new filter
  // or search. With no rows left, the button in the empty view starts again at page 1.
  expect(ids()).toBe('')
  await view.find('.empty-view button').trigger('click')
  expect(asked[2]!.page.pageNum).toBe(1)
})

test('after a row was removed, loading the next page of rows skips no row', async () => {
  const { asked, list, ids } = await createList({ size: 2 })
  await asked[0]!.answer({ data: numbered(1, 2), total: 4 })
  void list.loadMore()
  await asked[1]!.answer({ data: numbered(3, 4), total: 4 })
  // Without row 1, the backend's second page holds rows 4 and 5. Asking for page 3 would skip row
  // 5, so the list asks for page 2 once more and leaves out row 4, which it already has.
  list.remove(list.rows[0]!)
  void list.loadMore()
  expect(asked[2]!.page.pageNum).toBe(2)
  await asked[2]!.answer({ data: numbered(4, 5), total: 4 })
  expect(ids()).toBe('2,3,4,5')
})

test.each([
  // The three pairs stand for a reload, a pull-down and a change of the filter. Each pair shows what is on the screen
  // during the request, then after it has failed: `1` is the old row, `-` means no row.
  [{ empties: 'reply' }, '11 11 1-'],
  [{ empties: 'reply', keepsOnFailure: true }, '11 11 11'],
  [{ empties: 'filter' }, '11 11 --'],
  [{ empties: 'pull' }, '11 -- --'],
  [{ empties: 'ask' }, '-- -- --'],
] as const)('the old rows leave the screen only when the options say so: %j', async (options, expected) => {
  const tab = ref(0)
  const { asked, list, ids } = await createList({ ...options, reloadsOn: tab })
  const seen = []
  for (const start of [list.reload, list.pullDown, () => tab.value++]) {
    // Each round starts from one loaded row, whatever the failure before has left. `at(-1)` takes
    // the newest request, so the round need not know how many were sent earlier.
    void list.reload()
    await asked.at(-1)!.answer({ data: numbered(1, 1), total: 1 })
    void start()
    await nextTick()
    const meanwhile = ids() || '-'
    await asked.at(-1)!.fail()
    // For a change of the filter with `empties: 'reply'`, row 1 is there during the request and
    // gone after the failure, which gives `1-`. With `empties: 'filter'` it goes at once, which
    // gives `--`.
    seen.push(meanwhile + (ids() || '-'))
  }
  expect(seen.join(' ')).toBe(expected)
})

test('if a reload fails, the old rows stay on the screen, and a notice says so as soon as the page is on top', async () => {
  const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
  const { asked, list, ids } = await createList()
  await asked[0]!.fail()
  void list.reload()
  await asked[1]!.answer({ data: numbered(1, 10), total: 12 })
  void list.loadMore()
  await asked[2]!.fail()
  // Neither failure so far calls for a notice: the first load had no old rows to keep, and a
  // further page that fails shows its own retry button below the rows.
  expect(toast).not.toHaveBeenCalled()
  void list.reload()
  await asked[3]!.fail()
  expect(toast.mock.calls).toEqual([['刷新失败，请稍后重试', { waits: true }]])
  expect(ids()).toContain('10')

  await openPage(uncheckedAddress('/other'))
  void list.reload()
  await asked[4]!.fail()
  // This is still the call from before. The new failure happened while another page covered the
  // list, so its notice comes only after `goBack`.
  expect(toast).toHaveBeenCalledOnce()
  await goBack()
  await flushPromises()
  expect(toast).toHaveBeenCalledTimes(2)
})

test('a page that watches the rows may ask for more as soon as some have arrived', async () => {
  const load = vi.fn(async ({ pageNum }: PageQuery) => ({ code: 200, msg: '', data: numbered(pageNum, pageNum) }))
  await inPage(() => {
    const list = usePagedList(load, { empties: 'reply', size: 1 })
    const count = () => list.rows.length
    // This may run before the request that brought the rows has quite finished, and `loadMore`
    // must not ignore the call as a double one. One row leads to page 2, two rows to page 3, and
    // three rows stop it: three requests.
    watch(count, loaded => void (loaded < 3 && list.loadMore()))
  })
  expect(load).toHaveBeenCalledTimes(3)
})

test.each(['button', 'return'])('after a failed pull-down, all loaded pages load again, by the %s', async by => {
  vi.spyOn(ui, 'toast').mockImplementation(() => {})
  const { asked, list, ids, view, page } = await createList({ size: 2 })
  await asked[0]!.answer({ data: numbered(1, 2), total: 4 })
  void list.loadMore()
  await asked[1]!.answer({ data: numbered(3, 4), total: 4 })
  void list.pullDown()
  await asked[2]!.fail()
  if (by === 'button') await view.find('button.note').trigger('click')
  else {
    firePage(page, 'hide')
    firePage(page, 'show')
    await vi.waitUntil(() => asked[3])
  }
  // The first of two pages is back, but the old rows stay until request 4 has brought the second.
  // Then both pages are swapped in together.
  await asked[3]!.answer({ data: numbered(0, 1), total: 4 })
  expect(ids()).toBe('1,2,3,4')
  await asked[4]!.answer({ data: numbered(2, 3), total: 4 })
  expect([ids(), list.state.loading, asked.length]).toEqual(['0,1,2,3', false, 5])
})

test('the sign of a pull-down goes as soon as the rows of a newer filter are there', async () => {
  const tab = ref(0)
  const { asked, view } = await createList({ reloadsOn: tab })
  await asked[0]!.answer({ data: numbered(1, 1), total: 1 })
  const pull = view.findComponent(PullRefresh)
  // Stands in for the finger: these are the two events that `PullRefresh` emits when it is pulled
  // down far enough.
  pull.vm.$emit('update:modelValue', true)
  pull.vm.$emit('refresh')
  await nextTick()
  expect(pull.props('modelValue')).toBe(true)
  tab.value = 1
  await nextTick()
  // Request 1, that of the pull-down, is never answered here. The sign must not wait for it once
  // request 2 has brought the rows of the new tab.
  await asked[2]!.answer({ data: numbered(2, 2), total: 1 })
  expect(pull.props('modelValue')).toBe(false)
})

test('rowsOf and totalOf read an unusual reply; rows that are not shown still count as loaded', async () => {
  const { asked, list, ids } = await createList({
    size: 2,
    rowsOf: reply => reply.others,
    totalOf: reply => reply.count,
    shows: row => row.id > '2',
  })
  await asked[0]!.answer({ data: null, others: numbered(1, 2), count: '4' })
  // Rows 1 and 2 are both hidden by `shows`, yet the list is not empty, and 2 of 4 rows count as
  // loaded. Judged by the visible rows, it would seem empty here and could never reach its total.
  expect([list.state.finished, list.isEmpty]).toEqual([false, false])
  void list.loadMore()
  await asked[1]!.answer({ data: null, others: numbered(3, 4), count: '4' })
  expect([ids(), list.state.finished]).toEqual(['3,4', true])
})

test('with reloadsOnShow, a list loads once when its page opens, and again when the user comes back to the page', async () => {
  const { asked, page, ids } = await createList({ reloadsOnShow: true })
  await asked[0]!.answer({ data: numbered(1, 1), total: 1 })
  const requests = []
  // The first `show` belongs to the opening of the page, whose rows request 0 has already brought,
  // so the count stays at 1. Only the `show` after a `hide` sends request 2, and row 1 stays while
  // that is pending.
  for (const event of ['show', 'hide', 'show'] as const) {
    firePage(page, event)
    await flushPromises()
    requests.push([asked.length, ids()])
  }
  expect(requests).toEqual([
    [1, '1'],
    [1, '1'],
    [2, '1'],
  ])
})

test('an empty list and one that did not load show different texts', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { asked, view } = await createList()
  await asked[0]!.fail()
  expect(view.text()).toContain('加载失败，请检查网络后重试')
  await view.find('.empty-view button').trigger('click')
  // A successful reply without data counts as an empty list, not as a failure.
  await asked[1]!.answer(null)
  expect(view.text()).toContain('暂无相关数据')
})
