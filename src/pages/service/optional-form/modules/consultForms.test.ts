/*
 * Folds sample answers for each form into a note and counts the lines it splits into.
 */
import { expect, test } from 'vitest'
import { applyNote, consultForms, foldNote } from './consultForms'

test.each([
  ['financing', 3, '1.拟融资金额:a万元；//2.意向融资方式:b；//3.项目简介:c。'],
  [
    'policy',
    7,
    '1.产品/服务描述:a；//2.知识产权情况:b；//3.融资情况:c；//4.营业收入情况:d；//5.过往申报情况:e；//6.过往获得资助情况:f；//7.咨询内容:g。',
  ],
  ['talent', 5, '1.学历:a；//2.毕业院校:b；//3.获奖荣誉情况:c；//4.承担科研项目:d；//5.咨询内容:e。'],
  ['park', 1, 'a'],
] as const)('the %s form is folded into a note that reads back as %i lines', (kind, lines, note) => {
  // Answers are single letters in the order of the items: the first gets "a", the seventh "g".
  const values = Object.fromEntries(consultForms[kind].items.map(({ key }, index) => [key, 'abcdefg'[index]]))
  expect(foldNote(consultForms[kind], values)).toBe(note)
  expect(applyNote(note)).toHaveLength(lines)
})
