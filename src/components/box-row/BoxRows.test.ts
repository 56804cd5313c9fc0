/*
 * Checks which times `BoxRows` shows beside its dates, given rows that differ in their labels and
 * hours.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import BoxRows from './BoxRows.vue'

test.each([
  ['a span of days', { 开始时间: '2026-05-10 00:00:00', 结束时间: '2026-05-11 00:00:00' }, '05-10 05-11'],
  [
    'a span that ends at midnight',
    { 到访时间: '2026-05-10 18:00:00', 截至时间: '2026-05-11 00:00:00' },
    '05-10 18:00:00 05-11 00:00:00',
  ],
  [
    'a car that is back by midnight',
    { 用车日期: '2026-05-10 18:00:00', 预计还车时间: '2026-05-11 00:00:00' },
    '05-10 18:00:00 05-11 00:00:00',
  ],
  [
    'whole days to their last minute',
    { 生效开始时间: '2026-05-10 00:00:00', 生效结束时间: '2026-05-10 23:59:00' },
    '05-10 00:00:00 05-10 23:59:00',
  ],
  ['a day beside hours', { 看房日期: '2026-05-10 00:00:00', 申请时间: '2026-05-01 09:30:00' }, '05-10 05-01 09:30:00'],
])('midnight is shown only in a span that starts or ends at another time: %s', (_, rows, expected) => {
  const shown = mount({
    components: { BoxRows },
    data: () => ({ rows }),
    template: '<div><box-rows :rows="rows" /></div>',
  })
  // Picks out month and day, with the time if one follows. In 2026-05-10, `(?!-)` rejects 26-05
  // because a hyphen comes next, so the match is 05-10 whether or not the year is shown.
  expect(
    shown
      .text()
      .match(/\d\d-\d\d(?!-)( \d\d:\d\d:\d\d)?/g)
      ?.join(' '),
  ).toBe(expected)
})
