import { expect, test } from 'vitest'
import { groupByLetter } from './letterGroups'

test('A to Z come first, then whatever else names begin with, as it comes', () => {
  const names = ['云谷', '9号工坊', '安澜', 'abc', '兙', '㐀田', '艾草', '', null] as string[]
  const groups = groupByLetter(names.map((enterpriseName, id) => ({ id: `${id}`, enterpriseName })))
  expect(groups.map(({ letter, data }) => [letter, ...data.map(({ enterpriseName }) => enterpriseName)])).toEqual([
    ['A', '安澜', 'abc', '艾草'],
    ['Y', '云谷'],
    ['9', '9号工坊'],
    ['*', '兙', '', null],
    ['㐀', '㐀田'],
  ])
})
