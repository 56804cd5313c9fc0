/*
 * Checks how names and numbers are paired when their counts differ or one of them is missing.
 */
import { expect, test } from 'vitest'
import { contactsOf } from './contacts'

test.each([
  ['甲,乙', '1,2,3', ['甲 1', '乙 2', ' 3']],
  ['甲,乙', '1', ['甲,乙 1']],
  [null, '1,2', [' 1', ' 2']],
  ['甲', null, []],
])('the names %s with the phone numbers %s make a row for each number', (contact, phone, rows) => {
  expect(contactsOf({ contact, phone }).map(row => `${row.name} ${row.phone}`)).toEqual(rows)
})
