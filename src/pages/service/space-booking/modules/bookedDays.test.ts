/*
 * Checks the booking rules for a space: what the calendar shows, which span of periods is offered
 * or accepted, what is sent and what it costs. Most tests build their input with `choice` and
 * `span`, using single letters as days, since the rules compare days as strings. Only the test of
 * today's periods needs real dates and a faked clock.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { useNow } from '@/common/now'
import { bookedList, changeSpan, dayMarks, daysAndPeriods, firstSpan, rangeFault, totalPrice } from './bookedDays'

/**
 * Each letter of `days` is one day: "aa" is a single day, "abc" runs over three. A `taken` entry
 * such as "b~1" books the afternoon of day b.
 */
const choice = (days: string, ...taken: string[]) => ({ times: [...days], dateList: bookedList(1, taken) })
const span = (beginType: number, endType: number) => ({ beginType, endType })

afterEach(() => void vi.useRealTimers())

test('the calendar shows which periods of a booked day are still free', () => {
  // Day a lies before the first day and is left out. The two entries for b are merged, which
  // leaves only its afternoon.
  expect(dayMarks(bookedList(1, ['a~0', 'b~2', 'c~1', 'b~0', 'd~0', 'd~1', 'd~2']), 'b')).toEqual({
    b: { info: '下午', disabled: false },
    c: { info: '上午/晚上', disabled: false },
    d: { info: '约满', disabled: true },
  })
})

// A period stays on offer until it ends: at 11:59 the morning still counts, at 14:59 it is gone.
test.each([
  [11, [], span(0, 2)],
  [14, [], span(1, 2)],
  [14, ['2026-03-06~2'], span(1, 1)],
  [18, [], span(2, 2)],
])('at %i:59, with the periods %j booked, the form first offers this span for today: %j', (hour, taken, left) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 6, hour, 59) })
  useNow()
  expect(firstSpan({ times: ['2026-03-06', '2026-03-06'], dateList: bookedList(1, taken) })).toEqual(left)
})

// Only the first six characters of the message are compared. A single day needs just one free
// period, whereas a longer range needs the first evening, the last morning and all days between.
test.each([
  [choice('abc', 'b~1', 'a~2'), '开始日期晚上'],
  [choice('abc', 'c~0', 'b~1'), '结束日期早上'],
  [choice('abc', 'b~1', 'c~0'), '日期不连续,'],
  [choice('aa', 'a~0', 'a~1', 'a~2'), '所选日期已约'],
  [{ times: [...'abc'], dateList: ['a'] }, '日期不连续,'],
  [choice('aa', 'a~2'), undefined],
  [choice('ab', 'a~1', 'b~1'), undefined],
])('booking %j in one go is refused with: %s', (range, fault) => expect(rangeFault(range)?.slice(0, 6)).toBe(fault))

// With a~1 and b~2 booked, the longest free span runs from the evening of a to the afternoon of b:
// three periods, written as 2 and 1. Where nothing is free, the chosen span comes back unchanged.
test.each([
  [choice('aa', 'a~1'), span(0, 2), span(0, 0)],
  [choice('aa', 'a~0'), span(0, 2), span(1, 2)],
  [choice('aa', 'a~0'), span(0, 1), span(1, 1)],
  [choice('aa', 'a~0'), span(0, 0), span(1, 1)],
  [choice('aa', 'a~0', 'a~1', 'a~2'), span(1, 1), span(1, 1)],
  [choice('ab', 'a~1', 'b~2'), span(0, 2), span(2, 1)],
  [choice('ab', 'b~2'), span(1, 2), span(1, 1)],
  [choice('ab', 'b~0'), span(2, 0), span(2, 0)],
])('with the bookings %j, the chosen span %j becomes a free span, if there is any: %j', (range, chosen, left) =>
  expect(firstSpan(range, chosen)).toEqual(left),
)

// Evening to afternoon is backwards within one day, so the old span stays, but it is valid over
// two days. If a booked afternoon separates morning and evening, the tapped period is taken alone.
test.each([
  [choice('aa'), span(0, 1), 'beginType', 2, span(0, 1)],
  [choice('ab'), span(0, 1), 'beginType', 2, span(2, 1)],
  [choice('ab', 'b~1'), span(0, 0), 'endType', 2, span(0, 0)],
  [choice('aa', 'a~1'), span(0, 0), 'endType', 2, span(2, 2)],
  [choice('aa', 'a~1'), span(0, 0), 'beginType', 2, span(2, 2)],
] as const)('for the days %j, the span %j stays valid when its %s is set to %i', (range, before, end, code, after) => {
  expect(changeSpan(range, before, end, code).span).toEqual(after)
})

test('a booking sends its first and last day, and their periods only if the space is booked by period', () => {
  const [whole, byPeriod] = [0, 1].map(bookType => daysAndPeriods({ bookType, times: [...'abc'] }, span(2, 0)))
  expect(whole).toEqual({ beginTime: 'a', endTime: 'c' })
  expect(byPeriod).toEqual({ ...whole, beginType: 2, beginTypeName: '晚上', endType: 0, endTypeName: '上午' })
})

// Four days have 12 periods; starting in the afternoon drops one, so 11 × 10 = 110. With
// `bookType` 0 the periods are ignored and distinct days count.
test.each([
  [0, 'aa', span(0, 2), '19.995', 19.995],
  [0, 'abc', span(0, 2), 19.9, 59.7],
  [1, 'aa', span(0, 2), 10, 30],
  [1, 'ab', span(1, 0), 10, 30],
  [1, 'abcd', span(1, 2), 10, 110],
  [1, 'ab', span(0, 2), null, 0],
])(
  'with `bookType` %i, the days %s with the periods %j at a price of %s cost %d',
  (bookType, days, periods, price, total) => {
    expect(totalPrice({ bookType, price, times: [...days] }, periods)).toBe(total)
  },
)
