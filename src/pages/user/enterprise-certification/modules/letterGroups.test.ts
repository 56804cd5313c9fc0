/*
 * Checks how enterprise names are sorted into letter groups, and that the stored table of first
 * letters still matches what `pinyin-pro` returns.
 */
import { pinyin } from 'pinyin-pro'
import { expect, test } from 'vitest'
import { groupByLetter } from './letterGroups'

test('enterprises are grouped by A to Z, then by other first characters in the order of the list', () => {
  // An empty or null name has no first character and falls back to "*", the group that "兙" gets
  // from the table. "𠮷" takes two UTF-16 units, so it stays whole only if names are split by code
  // point.
  const names = [
    '云谷',
    '9号工坊',
    '安澜',
    'abc',
    '兙',
    '㐀田',
    '艾草',
    '（深圳）云谷',
    '𠮷野',
    '',
    '一品',
    '龥',
    null,
  ] as string[]
  const groups = groupByLetter(names.map((enterpriseName, id) => ({ id: `${id}`, enterpriseName })))
  expect(groups.map(({ letter, data }) => [letter, ...data.map(({ enterpriseName }) => enterpriseName)])).toEqual([
    ['A', '安澜', 'abc', '艾草'],
    ['Y', '云谷', '一品'],
    ['9', '9号工坊'],
    ['*', '兙', '', '龥', null],
    ['㐀', '㐀田'],
    ['（', '（深圳）云谷'],
    ['𠮷', '𠮷野'],
  ])
})

test('the table of first letters agrees with the pinyin; `npm run unit -- letterGroups -u` writes it anew', async () => {
  // The end is exclusive, so "龥" (U+9FA5) is the last sign. Index 0 must stay U+4E00, the offset
  // that `letterOf` subtracts.
  const signs = Array.from({ length: 0x9fa6 - 0x4e00 }, (_, index) => String.fromCharCode(0x4e00 + index))
  const letters = signs.map(sign => /^[a-z]/.exec(pinyin(sign, { toneType: 'none' }))?.[0].toUpperCase() ?? '*')
  await expect(`${JSON.stringify(letters.join(''))}\n`).toMatchFileSnapshot('./firstLetters.json')
})
