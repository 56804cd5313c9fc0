import { expect, test } from 'vitest'
import { bookingState, canCancel, listedState } from './meeting'

test.each([
  [0, 1, '预订超时', '预订超时', false],
  [0, 5, '待审核', '待审核', true],
  [1, 2, '进行中', '进行中', false],
  [1, 3, '已预订', '已预订', true],
  [1, 5, '已预订', '已预订', false],
  [3, 3, '已取消', '已取消', false],
  [7, 3, '待审核', '', false],
])(
  'a booking with status %i and flag %i reads %j in lists and %j on its page, and can be cancelled: %s',
  (status, statusFlag, ...expected) => {
    const booking = { status, statusFlag }
    expect([listedState(booking).label, bookingState(booking).label, canCancel(booking)]).toEqual(expected)
  },
)
