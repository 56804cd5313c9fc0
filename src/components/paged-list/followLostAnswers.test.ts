/*
 * Tests how a list catches up after an answer was lost: at once if it is in sight, after growing
 * pauses if that fails, and on return if its page was covered. Each test starts on a fake clock
 * with request 0 still pending and two rows to a page. `loseAnswer` sets the shared `lostAnswer`,
 * and the indices of `answers` show which requests followed.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { lostAnswer } from '@/common/lostAnswer'
import { goBack, openPage, uncheckedAddress } from '@/platform'
import { nextSequence } from '@/util/sequence'
import { inPage } from '../../../test/inPage'
import { usePagedList } from './usePagedList'

interface Row {
  id: string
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

// `lostAnswer` outlives a test. A list that stayed mounted would react to it in the next test, and
// push its requests into the `answers` of that test.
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
  await inPage(() => void (list = usePagedList(load, { empties: 'reply', size: 2 })))
  return () => vi.useRealTimers()
})

function loseAnswer() {
  lostAnswer.value = nextSequence()
  return flushPromises()
}

test('after a lost answer, a list in sight loads again until that succeeds', async () => {
  await loseAnswer()
  await answers[0]!('bc')
  await answers[1]!('')
  expect([ids(), list.state.failure, answers.length]).toEqual(['bc', '', 2])
  await wait(5000)
  await answers[2]!('')
  await wait(9999)
  expect(answers, 'the next pause is longer').toHaveLength(3)
  await wait(1)
  const [first] = list.rows
  // Request 3 is still pending, so its answer may be older than this second loss. That is why
  // request 4 must follow although request 3 succeeds.
  await loseAnswer()
  await answers[3]!('bc')
  await answers[4]!('bc')
  expect(list.rows[0], 'an equal reply changes nothing').toBe(first)
  await wait(20_000)
  expect(answers).toHaveLength(5)
})

test('after a lost answer, a list out of sight loads again only when the user comes back to its page', async () => {
  await answers[0]!('bc')
  await openPage(uncheckedAddress('/other'))
  await loseAnswer()
  await wait(5000)
  expect(answers).toHaveLength(1)
  await goBack()
  await wait(0)
  await answers[1]!('ab')
  expect(ids()).toBe('ab')
})

test('an answer that is older than a change by the user does not undo it', async () => {
  await answers[0]!('bc')
  void list.loadMore()
  await answers[1]!('de')
  await loseAnswer()
  await answers[2]!('ab')
  list.remove(list.rows[3]!)
  await answers[3]!('cd')
  expect(ids()).toBe('bcd')
  await answers[4]!('ab')
  await answers[5]!('cd')
  expect(ids()).toBe('abcd')

  void list.reload()
  // Request 6 was sent before this removal, and its answer still contains the removed row b beside
  // a. The list drops that answer and sends request 7.
  list.remove(list.rows[0]!)
  await answers[6]!('ab')
  expect(ids()).toBe('bcd')
  await answers[7]!('bc')
  expect(ids()).toBe('bc')
})
