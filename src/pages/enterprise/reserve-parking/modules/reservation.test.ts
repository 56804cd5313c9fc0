import { afterEach, expect, test, vi } from 'vitest'
import type { ParkingReservation } from '@/api/parkingReservation'
import { canCancel } from './reservation'

afterEach(() => vi.useRealTimers())

test.each([
  ['1', '2030-05-06 18:00:00', true],
  [0, '2030-05-06 17:59:59', false],
  [2, '2030-05-07 09:00:00', false],
])('at 18:00, a reservation with status %j for %s can be cancelled: %s', (status, custResrvTime, isPossible) => {
  vi.useFakeTimers({ now: new Date(2030, 4, 6, 18) })
  expect(canCancel({ status, custResrvTime } as ParkingReservation)).toBe(isPossible)
})
