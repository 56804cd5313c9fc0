/*
 * Checks the amounts, order limits, visible controls and end time of vouchers, each from plain
 * field values.
 */
import { expect, test } from 'vitest'
import type { AroundVoucher } from '@/api/aroundVoucher'
import { allowRefund, endText, isShowRefundStatus, quantityBound, showQrCode, totalFen } from './voucher'

// Plain floating-point arithmetic would fail here: 1.005 * 100 is slightly below 100.5 and would
// round to 100, not 101.
test.each([
  ['19.99', 1, 1999],
  ['8.20', 1, 820],
  [0.1, 3, 30],
  ['1.005', 1, 101],
  [null, 2, 0],
])('%s yuan, %i times, are %i fen', (price, count, fen) => {
  expect(totalFen(price, count)).toBe(fen)
})

// A limit of 0 means no limit. If limit and stock are equal, the stock is named as the reason.
test.each([
  [5, 0, 5, '余量不足'],
  [5, 2, 2, '超出限购数量'],
  [2, 5, 2, '余量不足'],
  [2, 2, 2, '余量不足'],
  [null, null, 0, '余量不足'],
])(
  'with %s vouchers left and a limit of %s, an order can hold %i; a user who wants more is told "%s"',
  (remainingQuantity, singleLimit, most, title) => {
    expect(quantityBound({ remainingQuantity, singleLimit })).toEqual({ most, title })
  },
)

// `settlementStatus` 2 hides the refund row and button but not the code; a `refundStatus` other
// than 0 hides the code and button but keeps the row.
test.each([
  ['0', '0', '0', [true, true, true]],
  ['0', '0', '2', [true, false, false]],
  ['0', '1', '0', [false, true, false]],
  ['0', '2', '0', [false, true, false]],
  ['1', '0', '0', [false, true, true]],
  ['1', '0', '2', [false, false, false]],
])(
  'with `useState` %s, `refundStatus` %s and `settlementStatus` %s, [code, refund row, refund button] show: %j',
  (useState, refundStatus, settlementStatus, shown) => {
    const bought = { useState, refundStatus, settlementStatus }
    expect([showQrCode(bought), isShowRefundStatus(bought), allowRefund(bought)]).toEqual(shown)
  },
)

test.each(['2026-02-25', '2026-02-25 00:00:00'])('a voucher that ends on %s is good all that day', endDate => {
  expect(endText({ endDate } as AroundVoucher)).toBe('2026-02-25 23:59:59')
})
