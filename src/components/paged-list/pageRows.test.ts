/*
 * Pins down the reply shapes that `pageRows` reads, and that a reply without rows yields an empty
 * array.
 */
import { expect, test } from 'vitest'
import { pageRows } from './pageRows'

test('rows and count are found wherever a reply keeps them', () => {
  const rows = [{ id: '1' }]
  // `toEqual` ignores undefined properties, so the bare array passes although its result has no
  // `total` key.
  for (const [reply, total] of [
    [rows, undefined],
    [{ data: rows, total: '7' }, 7],
    [{ list: rows, total: 7 }, 7],
    [{ data: { list: rows, total: 7 } }, 7],
    [{ data: rows }, undefined],
  ] as const)
    expect(pageRows(reply)).toEqual({ rows, total })
  for (const reply of [null, undefined, '', { data: null }]) expect(pageRows(reply).rows).toEqual([])
})
