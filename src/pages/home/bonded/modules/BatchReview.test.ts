/*
 * Mounts the batch review with mocked `find` and `check`, drives it by taps and dialog answers,
 * and then reads from the mocks what was asked and sent. The first test follows the ticked ids
 * through a lost answer, a cancelled repeat and two reviews; the second follows the filter that
 * goes with each load.
 */
import { enableAutoUnmount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { topPage } from '@/platform'
import { answerDialog } from '../../../../../test/answerDialog'
import { inPage } from '../../../../../test/inPage'
import BatchReview from './BatchReview.vue'

enableAutoUnmount(afterEach)

const reply = (ids: string[]) => ({ code: 200, msg: '', data: { list: ids.map(id => ({ id })), total: ids.length } })
const keyOf = ({ id }: { id: string }) => id

test('a review sends the rows that were ticked at the tap, and takes them out of the list; after a lost answer, it asks before a repeat', async () => {
  const find = vi.fn(async () => reply(['韩雪', '许文博', '苏小禾']))
  const check = vi.fn(async (_verdict: { ids: string[] }) => {})
  const { view, tap } = await inPage(
    () => () =>
      h(BatchReview as never, {
        title: '访客审核',
        find,
        check,
        keyOf,
        head: (row: { id: string }) => ({ title: row.id }),
      }),
  )
  const cards = () => view.findAll('article')
  const tick = (name: string) =>
    cards()
      .find(card => card.text() === name)!
      .trigger('click')

  // Only the first call fails, so the result for 韩雪 stays unknown and the next tap must ask before
  // it repeats the review.
  check.mockRejectedValueOnce({ message: 'request:fail' })
  await tick('韩雪')
  await tap('审核通过')
  await answerDialog()
  expect(await answerDialog()).toMatch(/^结果未知.*请先在列表中查看$/)
  await tap('审核通过')
  expect(await answerDialog('cancel')).toMatch(/^是否再次操作/)

  // Hold back the next answer of `find` until `arrive` is called. What the cards show until then
  // cannot come from a reload.
  let arrive = () => {}
  find.mockReturnValueOnce(new Promise(resolve => (arrive = () => resolve(reply([])))))
  // 韩雪 is still ticked after the cancelled repeat, so this tap unticks it: the next review sends
  // 许文博 alone.
  await tick('韩雪')
  await tick('许文博')
  await tap('审核通过')
  expect(await answerDialog()).toMatch(/^确认要通过吗/)
  expect(cards().map(card => card.text())).toEqual(['韩雪', '苏小禾'])
  expect(topPage.value!.window.title).toBe('访客审核(2条)')
  await tick('苏小禾')
  await tap('审核通过')
  // The empty list arrives while the question about 苏小禾 is open. Its id must be sent all the same.
  arrive()
  await answerDialog()
  expect(check.mock.calls.map(([{ ids }]) => ids)).toEqual([['韩雪'], ['许文博'], ['苏小禾']])
})

test('a plate searched among the reviewed vehicles does not filter the waiting ones', async () => {
  const find = vi.fn(async () => reply([]))
  const { view, tap } = await inPage(
    () => () => h(BatchReview as never, { title: '', find, check: vi.fn(), keyOf, head: () => ({}), ofVehicles: true }),
  )
  await tap('已审核')
  await view.get('input').setValue('粤B66201')
  await tap('搜索')
  await tap('待审核')
  await tap('已审核')
  const filters = find.mock.calls.map(([, filter]: unknown[]) => filter)
  const [waiting, searched] = [
    { isWaiting: true, keyword: '' },
    { isWaiting: false, keyword: '粤B66201' },
  ]
  // The tab 已审核 first loads without a keyword. On the way back it reuses 粤B66201, while the
  // waiting records are asked for with an empty keyword in between.
  expect(filters).toEqual([waiting, { ...searched, keyword: '' }, searched, waiting, searched])
})
