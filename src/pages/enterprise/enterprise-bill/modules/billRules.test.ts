/*
 * Checks how bill periods are worded and how meter amounts are cut to fen.
 */
import { expect, test } from 'vitest'
import { meterAmount, periodText } from './billRules'

test.each([
  ['2023-07', '2023年7月'],
  ['2023/10/05', '2023年10月5日'],
  ['2024-12-01 00:00:00', '2024年12月1日'],
  ['202307', ''],
  [null, ''],
])('the period %s reads "%s"', (period, text) => expect(periodText(period)).toBe(text))

// 0.999 * 5 is 4.995, cut to 4.99. But 1.15 * 100, slightly under 115 in floating point, must not
// lose a fen.
test.each([
  [0.7, 3, '2.1'],
  ['1.15', '100', '115'],
  [0.999, 5, '4.99'],
  [1.5, 0, ''],
  [null, 3, ''],
])('at %s yuan per kWh, %s kWh cost "%s", cut to whole fen', (unitPrice, useVal, amount) =>
  expect(meterAmount({ unitPrice, useVal })).toBe(amount),
)
