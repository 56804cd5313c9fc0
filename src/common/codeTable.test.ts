/*
 * Checks how `codeTable` turns a backend code into a label and a tone, where a bare label gets the
 * tone `grey`.
 */
import { expect, it } from 'vitest'
import { codeTable } from './codeTable'

const table = { 0: ['待审核', 'amber'], 1: ['已通过', '#CDA777'], 2: '已取消' } as const

it('finds the label and tone of a code, sent as a number or as text', () => {
  const status = codeTable(table)
  expect(status(0)).toEqual({ label: '待审核', tone: 'amber' })
  expect(status('1')).toEqual({ label: '已通过', tone: '#CDA777' })
  expect(status(2)).toEqual({ label: '已取消', tone: 'grey' })
  // Plain objects inherit `constructor`, so a lookup that also reads inherited properties would
  // take it for a known code.
  expect([9, '', null, undefined, 'constructor'].map(code => status(code).label)).toEqual(['', '', '', '', ''])
})

it('unknown codes get the label given as `unknown`; with `numbersOnly`, a code sent as text is unknown', () => {
  const status = codeTable(table, { unknown: '未知', numbersOnly: true })
  expect([status(0).label, status('0').label, status(9).label]).toEqual(['待审核', '未知', '未知'])
})
