/*
 * Pins how amounts in yuan become whole fen, exactly or in floating point, and how fen become
 * text.
 */
import { expect, it } from 'vitest'
import { fenText, microsToFen, toFen, toFenRounded, toMicros } from './money'

it.each([
  ['19.99', 1999],
  ['8.20', 820],
  ['0.29', 29],
  ['1.13', 113],
  [1.13, 113],
  [0.1 * 3, 30],
  [8.2 * 3, 2460],
  ['12', 1200],
  ['.5', 50],
  ['0.009', 0],
  [1e-7, 0],
  ['-0.50', -50],
  ['-0', 0],
  ['90071992547.99', 9007199254799],
  ['', 0],
  [null, 0],
  ['12元', NaN],
  ['.', NaN],
  [NaN, NaN],
])('%j yuan are %s fen', (yuan, fen) => {
  // `toBe` tells -0 from 0, so the row "-0" also checks the `+ 0` in `toWhole`; NaN equals itself
  // here.
  expect(toFen(yuan)).toBe(fen)
})

it.each([
  [3511, '39.90', 1, '-4.788'],
  [101, '1.005', 1, 0],
  [-1, 0, 1, '-0.005'],
  [30, 0.1, 3, null],
  [1, '0.004', 2, '0'],
  [9007199254, 30023997.51, 3, '0.01'],
  [NaN, '1元', 2, 0],
])('%i fen are %s yuan times %i plus %s yuan, rounded only at the end', (fen, price, count, more) => {
  // Second row: 1.005 yuan are 1,005,000 millionths; plus 5,000, divided by 10,000, that makes 101
  // fen.
  expect(microsToFen(toMicros(price) * count + toMicros(more))).toBe(fen)
})

it('rounds rent bills to the nearest fen in floating point, which makes 1.005 yuan 100 fen', () => {
  expect([0.29, '12.345', 1.005, '8.2'].map(toFenRounded)).toEqual([29, 1235, 100, 820])
})

it('writes fen as yuan', () => {
  expect([1999, 5, 0, -50, 120000, NaN].map(fenText)).toEqual(['19.99', '0.05', '0.00', '-0.50', '1200.00', ''])
})
