import { isMobile } from '@/common/checks'

export const isPersonName = (name: string) => /^[A-Za-z\u4e00-\u9fa5]{2,}$/.test(name)

/**
 * For the option `faults` of `useSubmit`: a message for each empty field, in the order of the fields, and false for the
 * others.
 */
export const missing = (fields: Record<string, unknown>) =>
  Object.entries(fields).map(([label, value]) => !value && `${label}不能为空`)

export const applicantFaults = (name: string, phone: string) => [
  !isPersonName(name) && '请输入正确的申请人姓名',
  !isMobile(phone) && '请输入正确的申请人电话',
]
