import type { FieldRule } from 'vant'
import { isMobile } from './checks'

export const requiredRules = (message: string): FieldRule[] => [{ required: true, message }]

/** Two characters or more, not counting blanks at the ends. */
export const filledRules = (message: string): FieldRule[] => [
  { validator: (text?: string) => (text ?? '').trim().length >= 2, message },
]

export const nameRules = (whenEmpty: string, longest = 20): FieldRule[] => [
  ...requiredRules(whenEmpty),
  { validator: (name: string) => name.length >= 2 && name.length <= longest, message: `请输入2-${longest}位的字符串` },
]

export const mobileRules = (whenEmpty = '请输入手机号', whenWrong = '手机号码不正确'): FieldRule[] => [
  ...requiredRules(whenEmpty),
  { validator: isMobile, message: whenWrong },
]
