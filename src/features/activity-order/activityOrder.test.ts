/*
 * Checks the standing for each status code, given as number or text: a missing or unknown status
 * counts as unpaid, and only "paid" is settled.
 */
import { expect, test } from 'vitest'
import type { ActivityOrder } from '@/api/momentActivityOrder'
import { isSettled, standingOf } from './activityOrder'

test.each([
  [1, 'paid'],
  ['2', 'paid'],
  [3, 'unpaid'],
  ['3', 'unpaid'],
  [4, 'closed'],
  [5, 'refunded'],
  [null, 'unpaid'],
  [9, 'unpaid'],
])('a sign-up with the status %j is %s', (status, standing) => {
  const order = { status } as ActivityOrder
  expect([standingOf(order), isSettled(order)]).toEqual([standing, standing === 'paid'])
})
