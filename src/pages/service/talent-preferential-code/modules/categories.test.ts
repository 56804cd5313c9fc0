/*
 * Checks that names follow the order of the category list, not of the ids, and that unknown ids
 * are skipped.
 */
import { expect, test } from 'vitest'
import { showPersonnelTypeName } from './categories'

test.each([
  ['3,1', [['战略科学家/', '青年科技人才']]],
  ['0,1,2,3', [['未认定/', '战略科学家/', '科技领军人才/'], ['青年科技人才']]],
  ['9,12', []],
  ['', []],
])('the categories "%s" are named in lines of at most three', (ids, lines) => {
  expect(showPersonnelTypeName(ids)).toEqual(lines)
})
