import type { FieldRule } from 'vant'
import { isMobile } from '@/common/checks'

export const requiredRules = (message: string): FieldRule[] => [{ required: true, message }]

export const nameRules = (missing: string, longest = 20): FieldRule[] => [
  ...requiredRules(missing),
  { validator: (name: string) => name.length >= 2 && name.length <= longest, message: `请输入2-${longest}位的字符串` },
]

export const phoneRules = (missing: string): FieldRule[] => [
  ...requiredRules(missing),
  { validator: isMobile, message: '手机号码有误' },
]
