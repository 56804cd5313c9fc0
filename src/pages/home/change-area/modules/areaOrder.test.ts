/*
 * Checks which areas a search lists and in what order, with 新城 as the default area.
 */
import { expect, test } from 'vitest'
import type { AreaInfo } from '@/api/types'
import { settings } from '@/settings'
import { areasInOrder } from './areaOrder'

const areas = ['东园', '西园', '新城', '南园'].map(
  name => ({ id: name, areaName: name, areaCode: name === '新城' ? settings.defaultAreaCode : name }) as AreaInfo,
)

// A search drops even the current area 南园 if its name does not match. 新城 stays: second after 西园,
// or alone if nothing else is found.
test.each([
  ['南园', '', ['南园', '新城', '东园', '西园']],
  ['新城', '', ['新城', '东园', '西园', '南园']],
  ['南园', '西', ['西园', '新城']],
  ['南园', '北', ['新城']],
])('with %s as the current area, searching for "%s" lists %j', (current, keyword, expected) => {
  expect(areasInOrder(areas, current, keyword).map(({ areaName }) => areaName)).toEqual(expected)
})
