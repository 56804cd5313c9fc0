/*
 * Checks the plate, phone, password and mail rules against tables of texts, where valid samples
 * stand beside near misses, so that a loosened or tightened pattern fails on a named row.
 */
import { expect, it } from 'vitest'
import * as checks from './checks'

// The plate patterns have no anchors, so `粤B12345#` passes on its first seven characters; only the
// limit of 8 characters refuses `粤B1234567`, which has 9.
it.each([
  // Columns: text, whether it is a number plate, whether a company car may have this plate
  ['粤B12345', true, true],
  ['粤BD12345', true, true],
  ['粤B12345F', true, true],
  ['粤B1234挂', true, true],
  ['粤B12345#', true, true],
  ['粤12345领', true, false],
  ['粤B1234I', false, false],
  ['粤b12345', false, false],
  ['粤B1234', false, false],
  ['粤B1234567', false, false],
  ['', false, false],
  [undefined, false, false],
])('%j is a number plate: %s, allowed for a company car: %s', (text, plate, fleetPlate) => {
  expect(checks.isPlate(text)).toBe(plate)
  expect(checks.isFleetPlate(text)).toBe(fleetPlate)
})

// `15400138000` and `19900138000` tell the two mobile checks apart: the older ranges leave out 154
// and everything that begins with 19.
it.each([
  // Columns: text, whether it is a mobile number, whether it is in one of the older ranges, whether an SMS may be sent
  // to it (any eleven digits that begin with 1)
  ['13800138000', true, true, true],
  ['15400138000', true, false, true],
  ['19900138000', true, false, true],
  ['12800138000', false, false, true],
  ['1380013800', false, false, false],
  ['138001380001', false, false, false],
  ['138 0013 8000', false, false, false],
  ['13800138000\n', false, false, false],
  [null, false, false, false],
])('%j is a mobile number: %s, in an older number range: %s, can receive SMS: %s', (text, mobile, classic, sms) => {
  expect([checks.isMobile(text), checks.isClassicMobile(text), checks.canReceiveSms(text)]).toEqual([
    mobile,
    classic,
    sms,
  ])
})

// A space or `_` counts as the fourth kind of character. The rows at the length limits have 8, 9,
// 20 and 21 characters.
it.each([
  ['Abcdefgh1', true],
  ['abc def 1', true],
  ['abcdefg_1', true],
  ['Abcdefg1', false],
  ['abcdefgh1', false],
  ['ABCDEFGHabcdefgh', false],
  ['Abcdefgh1Abcdefgh1Ab', true],
  ['Abcdefgh1Abcdefgh1Abc', false],
])('password %j is strong: %s', (text, strong) => {
  expect(checks.PasswordRule.validator(text)).toBe(strong)
})

it('hides the middle of a phone number', () => {
  expect(checks.maskPhone('13812345678')).toBe('138****5678')
  expect(checks.maskPhone('')).toBe('')
  expect(checks.maskUserName('13812345678')).toBe('138****5678')
  expect(checks.maskUserName('访客13812345678')).toBe('访客13812345678')
})

it('finds a manager only by the whole phone number', () => {
  const managers = '13800138000,13900139000'
  expect(checks.isManagerPhone(managers, '13900139000')).toBe(true)
  expect(checks.isManagerPhone(managers, '1390013900')).toBe(false)
  expect(checks.isManagerPhone(managers, '')).toBe(false)
  // Splitting an empty `managerPhone` gives one empty text, which would equal an empty phone;
  // `isManagerPhone` therefore needs its own check that `phone` is not empty.
  expect(checks.isManagerPhone('', '')).toBe(false)
  expect(checks.isManagerPhone(null, '13900139000')).toBe(false)
})

it.each([
  ['a.b-c_d@e-f.g.cn', true],
  ['a@b.COM', false],
  ['a@b.c', false],
  ['a..b@c.cn', false],
  ['a+b@c.cn', false],
])('%s is an e-mail address: %s', (text, isRight) => expect(checks.isMail(text)).toBe(isRight))
