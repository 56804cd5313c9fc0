import type { FieldRule } from 'vant'
import { isGatePlate, isMobile } from './checks'
import { getToday } from './dates'

export const requiredRules = (message: string): FieldRule[] => [{ required: true, message }]

/** The properties of a form field that must be filled in. The label is also part of its error message. */
export const requiredField = (label: string) => ({ label, required: true, rules: requiredRules(`${label}不能为空`) })

export const lengthRule = (least: number, most: number, message = `请输入${least}-${most}位的字符串`): FieldRule => ({
  validator: (text: string) => text.length >= least && text.length <= most,
  message,
})

/** At least two characters; blanks count as well. */
export const twoOrMore = (message: string) => [lengthRule(2, Infinity, message)]

/** At least two characters, not counting blanks at the ends. */
export const filledRules = (message: string): FieldRule[] => [
  { validator: (text?: string) => (text ?? '').trim().length >= 2, message },
]

export const nameRules = (whenEmpty: string, longest = 20) => [...requiredRules(whenEmpty), lengthRule(2, longest)]

export const mobileRules = (whenEmpty = '请输入手机号', whenWrong = '手机号码不正确'): FieldRule[] => [
  ...requiredRules(whenEmpty),
  { validator: isMobile, message: whenWrong },
]

export const idCardRules: FieldRule[] = [
  ...requiredRules('身份证号不能为空'),
  { pattern: /^(.{15}|.{18})$/, message: '身份证号格式不正确' },
]

export const plateRules = (label: string): FieldRule[] => [
  ...requiredRules(`请输入${label}`),
  { validator: isGatePlate, message: `请输入正确的${label}` },
]

/** Refuses a day before today. The calendar accepts no such day, but the form may stay open over midnight. */
export const dayToCome: FieldRule = {
  validator: (day?: string | null) => !day || day >= getToday(),
  message: '所选日期已过，请重新选择',
}

// Makes a field check these rules at the given events, whatever the form's own setting is. Sending the form checks all
// rules in any case.
const checkedOn = (trigger: FieldRule['trigger']) => (rules: FieldRule[]) =>
  rules.map((rule): FieldRule => ({ ...rule, trigger }))

/** Checks the rules at each change of the field, but not when the user leaves it. */
export const checkedOnChange = checkedOn('onChange')

/** Checks the rules at each change of the field, and when the user leaves it. */
export const checkedLive = checkedOn(['onChange', 'onBlur'])
