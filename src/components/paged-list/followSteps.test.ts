/*
 * Tests how a list keeps up with steps, which are actions of the user that may have changed data
 * on the backend. `takeStep` notes a step, and a mounted list then loads its pages again unless a
 * request sent after the step already covers it. The tests answer these requests by their index in
 * `answers`, on a fake clock, and check which rows, row objects and failures remain. The last test
 * checks which results of `useSubmit` count as a step at all.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { goBack, openPage, uncheckedAddress } from '@/platform'
import * as ui from '@/platform/toast'
import { lastStep, noteStep } from '@/util/lastStep'
import { inPage } from '../../../test/inPage'
import { useSubmit } from '../submit-form/useSubmit'
import { usePagedList } from './usePagedList'

interface Row {
  id: string
  isLiked?: boolean
  isUnfolded?: boolean
}
type Answer = (ids: string) => Promise<unknown>

const rowsOf = (ids: string): Row[] => Array.from(ids, id => ({ id }))

let list: ReturnType<typeof usePagedList<Row[]>>
/**
 * One function for each request, in the order of the requests. Called with 'bc', it answers with the rows b and c;
 * called with '', it makes the request fail.
 */
let answers: Answer[]
const ids = () => list.rows.map(({ id }) => id).join('')
const wait = (time: number) => vi.advanceTimersByTimeAsync(time)

enableAutoUnmount(afterEach)

beforeEach(async () => {
  vi.useFakeTimers()
  answers = []
  const load = () =>
    new Promise<{ code: number; msg: string; data: Row[] }>((resolve, reject) => {
      answers.push(found => {
        if (found) resolve({ code: 200, msg: '', data: rowsOf(found) })
        else reject({ code: 500, msg: '' })
        return flushPromises()
      })
    })
  await inPage(() => void (list = usePagedList(load, { empties: 'reply', size: 2, ownFields: ['isUnfolded'] })))
  // Vitest calls the function that `beforeEach` returns after the test, so the real clock is back
  // before the next one.
  return () => vi.useRealTimers()
})

function takeStep(step?: { isLost: boolean }) {
  noteStep(step)
  return flushPromises()
}

test('after a step, a list in sight loads again until that succeeds', async () => {
  await takeStep()
  // Request 0 was sent before the step, so its rows are shown but may be out of date. Request 1
  // follows for that reason, and its failure leaves the rows in place.
  await answers[0]!('bc')
  await answers[1]!('')
  expect([ids(), list.state.failure, answers.length]).toEqual(['bc', '', 2])
  await wait(5000)
  await answers[2]!('')
  await wait(9999)
  expect(answers, 'the next pause is longer').toHaveLength(3)
  await wait(1)
  await answers[3]!('bc')
  await wait(20_000)
  expect(answers).toHaveLength(4)
})

test('of the rows that load again, equal ones stay the same objects, and others keep only the fields of the page', async () => {
  await answers[0]!('bc')
  const [first, second] = list.rows
  await takeStep()
  await answers[1]!('bc')
  list.update(second!, { isLiked: true, isUnfolded: true })
  await takeStep()
  await answers[2]!('bc')
  // The backend sends row c without `isLiked`, so that field goes. `isUnfolded` stays because it
  // is listed in `ownFields`.
  expect(list.rows).toEqual([{ id: 'b' }, { id: 'c', isUnfolded: true }])
  await takeStep()
  await answers[3]!('bd')
  expect([ids(), list.rows[0] === first]).toEqual(['bd', true])
})

test('the list of the page directly below loads at once, others as soon as their page is there', async () => {
  await answers[0]!('bc')
  await openPage(uncheckedAddress('/other'))
  await takeStep()
  await answers[1]!('ab')
  expect(ids()).toBe('ab')
  await openPage(uncheckedAddress('/other'))
  await takeStep()
  await wait(5000)
  expect(answers).toHaveLength(2)
  // Now only one page covers the list, so it loads before the user can see it. The second `goBack`
  // sends nothing more, since the list is then up to date.
  await goBack()
  await wait(0)
  await answers[2]!('bc')
  expect(ids()).toBe('bc')
  await goBack()
  await wait(5000)
  expect(answers).toHaveLength(3)
})

test('a very long list loads again only after a lost answer', async () => {
  await answers[0]!('ab')
  for (let page = 1; page <= 30; page++) {
    void list.loadMore()
    // Gives each page two new ids: 'cd' for page 1 of the loop, 'ef' for page 2. Later ones are no
    // longer letters, but they only need to differ.
    await answers[page]!(String.fromCharCode(97 + 2 * page, 98 + 2 * page))
  }
  await takeStep()
  expect(answers).toHaveLength(31)
  await takeStep({ isLost: true })
  expect(answers).toHaveLength(32)
})

test('if the user takes another step between the answers for two pages, both load again: a row may have moved', async () => {
  await answers[0]!('ab')
  void list.loadMore()
  await answers[1]!('cd')
  await takeStep()
  await answers[2]!('ab')
  await takeStep()
  // The backend now has b and c on the first page and d on the second. Joined with the older
  // answer 'ab', this would make 'abd' and lose c, so both answers are dropped and requests 4 and
  // 5 replace them.
  await answers[3]!('d')
  expect(ids(), 'c is on the first page by now').toBe('abcd')
  await answers[4]!('bc')
  await answers[5]!('d')
  expect(ids()).toBe('bcd')
})

test('a further page that arrives while the others load again stays, and none is requested twice', async () => {
  await answers[0]!('ab')
  void list.loadMore()
  await answers[1]!('cd')
  await takeStep()
  void list.loadMore()
  // Request 3 is the further page, answered while request 2 still reloads the first one. Only 'ab'
  // and 'cd' load again, as requests 2 and 4, and 'ef' stays behind them. The next `loadMore` must
  // then bring 'gh', not 'ef' again.
  await answers[3]!('ef')
  await answers[2]!('ba')
  await answers[4]!('cd')
  expect([ids(), answers.length]).toEqual(['bacdef', 5])
  void list.loadMore()
  await answers[5]!('gh')
  expect(ids()).toBe('bacdefgh')
})

test('a change in a row, followed by a further page, goes if the backend says so', async () => {
  await answers[0]!('ab')
  list.update(list.rows[0]!, { isLiked: true })
  void list.loadMore()
  await answers[1]!('cd')
  await takeStep()
  await answers[2]!('ab')
  await answers[3]!('cd')
  expect(list.rows[0]).toEqual({ id: 'a' })
})

test('if a further page has failed, a step does not request it again, unless there is none any more', async () => {
  await answers[0]!('ab')
  void list.loadMore()
  await answers[1]!('')
  await takeStep()
  await answers[2]!('bc')
  expect([ids(), !!list.state.failure]).toEqual(['bc', true])
  await takeStep()
  // One row is less than a full page of two, so no further page exists. The failure of page 2 has
  // lost its meaning and goes with its retry button.
  await answers[3]!('b')
  expect([ids(), !!list.state.failure]).toEqual(['b', false])
})

test('an answer that is older than a change by the user does not undo it', async () => {
  await answers[0]!('bc')
  void list.loadMore()
  await answers[1]!('de')
  await takeStep()
  await answers[2]!('ab')
  // The list is halfway through loading again: 'ab' has arrived, 'cd' is pending. Both requests
  // are older than the removal of e, so neither answer is used, and requests 4 and 5 start over.
  list.remove(list.rows[3]!)
  await answers[3]!('cd')
  expect(ids()).toBe('bcd')
  await answers[4]!('ab')
  await answers[5]!('cd')
  expect(ids()).toBe('abcd')

  void list.reload()
  list.remove(list.rows[0]!)
  await answers[6]!('ab')
  expect(ids()).toBe('bcd')
  await answers[7]!('bc')
  expect(ids()).toBe('bc')
})

test('a list loads again only when nothing else is loading that may be new enough', async () => {
  await answers[0]!('ab')
  void list.reload()
  await takeStep()
  void list.reload()
  // Request 1 is older than the step, but request 2 was sent after it and is new enough. A third
  // request would be wasted.
  await answers[1]!('ab')
  await answers[2]!('bc')
  expect([ids(), answers.length]).toEqual(['bc', 3])

  void list.refresh()
  // Two refreshes in a row share one request, so the count rises only from 3 to 4.
  void list.refresh()
  await wait(0)
  await answers[3]!('cd')
  expect([ids(), answers.length]).toEqual(['cd', 4])
})

test.each([
  ['was done', undefined, true],
  ['was refused', { code: 300, msg: '已取消' }, true],
  ['got no answer', { message: 'request:fail' }, true],
  ['found the login over', { code: 401, msg: '' }, false],
])('what `useSubmit` has sent counts as a step if the backend may have done it: it %s', async (_, failure, isStep) => {
  vi.spyOn(ui, 'toast').mockImplementation(() => {})
  let submit!: ReturnType<typeof useSubmit>
  const send = () => (failure ? Promise.reject(failure) : Promise.resolve())
  await inPage(() => void (submit = useSubmit(send)))
  // `lastStep` is shared by all tests in this file and may already be set, so only a rise above
  // this value shows that `run` has noted a step.
  const before = lastStep.value
  void submit.run()
  await flushPromises()
  expect(lastStep.value > before).toBe(isStep)
})
