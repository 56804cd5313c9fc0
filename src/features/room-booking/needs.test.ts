/*
 * Checks how `noteWith` edits a booking's note when needs are ticked or unticked, while the user's
 * own words stay.
 */
import { expect, test } from 'vitest'
import { noteWith } from './needs'

test.each([
  ['', '', '投影', '投影'],
  ['投影', '投影', '茶水 投影 桌牌', '茶水，投影，桌牌'],
  ['茶水，投影', '茶水 投影', '投影', '投影'],
  ['请开空调，谢谢', '', '投影', '投影，请开空调，谢谢'],
  ['投影，请开空调，谢谢', '投影', '', '请开空调，谢谢'],
  ['茶水12杯', '茶水', '茶水 投影', '茶水12杯，投影'],
  ['投影\n请开空调', '投影', '', '请开空调'],
  ['请开空调，投影', '投影', '茶水', '茶水，请开空调'],
  ['投影仪，投影', '投影仪 投影', '投影仪', '投影仪'],
  ['已删去', '投影', '', '已删去'],
])(
  'the note "%s", with the needs "%s" ticked before and "%s" ticked now, becomes "%s"',
  (note, former, ticked, becomes) => {
    // Splitting an empty string gives one empty name, which the filter drops.
    const needs = (names: string) => names.split(' ').filter(Boolean)
    expect(noteWith(needs(ticked), needs(former), note)).toBe(becomes)
  },
)
